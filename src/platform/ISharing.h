#pragma once

#include <QClipboard>
#include <QGuiApplication>
#include <QStringList>
#include <functional>

#include "platform/ServiceLocator.h"

// Hands a text to another app of the player's choice.
class ISharing {
 public:
  virtual ~ISharing() = default;
  virtual void Share(const QString& text) = 0;
};

// On the desktop it goes to the clipboard. Since nothing is seen of that, `copied` tells the player.
class ClipboardSharing : public IService, public ISharing {
 public:
  explicit ClipboardSharing(std::function<void()> copied) : copied(std::move(copied)) {}

  void Share(const QString& text) override {
    shared.append(text);
    QGuiApplication::clipboard()->setText(text);
    copied();
  }

  QStringList shared;

 private:
  const std::function<void()> copied;
};
