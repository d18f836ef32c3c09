#include "platform/SealedText.h"

#include <sodium.h>

static unsigned char* Bytes(QByteArray& bytes) {
  return reinterpret_cast<unsigned char*>(bytes.data());
}

static const unsigned char* Bytes(const QByteArray& bytes) {
  return reinterpret_cast<const unsigned char*>(bytes.constData());
}

static QByteArray Random(qsizetype size) {
  if (sodium_init() < 0) qFatal("No random numbers for keys");
  QByteArray bytes(size, Qt::Uninitialized);
  randombytes_buf(bytes.data(), size_t(size));
  return bytes;
}

QByteArray SealedText::NewKey() {
  return Random(crypto_secretbox_KEYBYTES);
}

bool SealedText::IsKey(const QByteArray& key) {
  return key.size() == crypto_secretbox_KEYBYTES;
}

// A fresh nonce, then the box.
QByteArray SealedText::Seal(const QByteArray& text, const QByteArray& key) {
  const QByteArray nonce = Random(crypto_secretbox_NONCEBYTES);
  QByteArray box(text.size() + crypto_secretbox_MACBYTES, Qt::Uninitialized);
  crypto_secretbox_easy(Bytes(box), Bytes(text), size_t(text.size()), Bytes(nonce), Bytes(key));
  return nonce + box;
}

std::optional<QByteArray> SealedText::Open(const QByteArray& sealed, const QByteArray& key) {
  const qsizetype length = sealed.size() - qsizetype(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES);
  if (length < 0 || !IsKey(key)) return std::nullopt;
  const QByteArray nonce = sealed.first(crypto_secretbox_NONCEBYTES);
  const QByteArray box = sealed.sliced(crypto_secretbox_NONCEBYTES);
  QByteArray text(length, Qt::Uninitialized);
  if (crypto_secretbox_open_easy(Bytes(text), Bytes(box), size_t(box.size()), Bytes(nonce), Bytes(key)) != 0)
    return std::nullopt;
  return text;
}
