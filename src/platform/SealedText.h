#pragma once

#include <QByteArray>
#include <optional>

// Texts that only the holder of a key can read or change.
namespace SealedText {

QByteArray NewKey();
bool IsKey(const QByteArray& key);

QByteArray Seal(const QByteArray& text, const QByteArray& key);
std::optional<QByteArray> Open(const QByteArray& sealed,
                               const QByteArray& key);  // none: damaged, or another key

}  // namespace SealedText
