/*
 * Tells whether the game holds a permission and asks for one, with the answer coming through a
 * callback. On desktops everything is granted, and the callback runs inside Request, before that
 * call returns.
 */
#pragma once

#include <QString>
#include <functional>

#include "platform/ServiceLocator.h"

enum class PermissionAnswer { Granted, Denied, DeniedAndDontAskAgain };

// What the player lets the game use.
class IPermissions : public IService {
 public:
  virtual bool Has(const QString& permission) const = 0;
  virtual void Request(const QString& permission, std::function<void(PermissionAnswer)> onAnswer) = 0;
};

// Desktops ask nobody.
class DesktopPermissions : public IPermissions {
 public:
  bool Has(const QString&) const override { return true; }
  void Request(const QString&, std::function<void(PermissionAnswer)> onAnswer) override {
    onAnswer(PermissionAnswer::Granted);
  }
};
