#pragma once

#include <QByteArray>

// The system's keyring, where the key to the stored secrets rests.
namespace SystemKeyring {

// Starts to ask for the key, and returns at once: the keyring answers while the window loads.
void Ask();

// The game's key, which the keyring keeps and never changes; made when it holds none. Empty where there is no
// keyring, or none that answers in time.
QByteArray Key();

}  // namespace SystemKeyring
