#pragma once

#include "services/audio/AudioManager.h"

// The sounds that the game asks for while this lives.
struct AskedSounds : QStringList {
  AskedSounds() {
    AudioManager::Instance().onAsked = [this](const QString& name) { append(name); };
  }
  ~AskedSounds() { AudioManager::Instance().onAsked = {}; }
  Q_DISABLE_COPY_MOVE(AskedSounds)
};
