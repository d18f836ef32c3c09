#pragma once

#include <QClipboard>
#include <QGuiApplication>
#include <QStringList>

#include "platform/ServiceLocator.h"

// Hands a text to another app of the player's choice.
class ISharing {
 public:
  virtual ~ISharing() = default;
  virtual void Share(const QString& text) = 0;
};

// On the desktop it goes to the clipboard.
class ClipboardSharing : public IService, public ISharing {
 public:
  void Share(const QString& text) override {
    shared.append(text);
    QGuiApplication::clipboard()->setText(text);
  }

  QStringList shared;
};
