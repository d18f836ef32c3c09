#pragma once

#include <QQmlEngine>

void qml_register_types_Ludo();

// Loads the game's templates without a window, and keeps what it complains about.
struct TemplateEngine : QQmlEngine {
  QStringList complaints;

  TemplateEngine() {
    qml_register_types_Ludo();
    addImportPath("qrc:/");
    connect(this, &QQmlEngine::warnings, [this](const QList<QQmlError>& errors) {
      for (const QQmlError& error : errors) complaints << error.toString();
    });
  }
};
