#include "platform/SecretStore.h"

#include "platform/SafeFile.h"
#include "platform/SealedText.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FullDisk.h"

// Each store that is made is a new start of the game in the same folder.
class StoredSecrets : public DataFolderFixture {
 protected:
  SecretStore Start() {
    return SecretStore([this] { return keyring; });
  }
  void Keep(const QString& key, const QString& secret) {
    SecretStore store = Start();
    store.Set(key, secret);
    EXPECT_TRUE(store.Save().isNull());
  }

  const QByteArray gameKey = SealedText::NewKey();
  QByteArray keyring;  // empty: none answers
};

TEST_F(StoredSecrets, KeepSecretsEncryptedForTheUserAlone) {
  for (const QByteArray& key : {QByteArray(), gameKey}) {
    keyring = key;
    Keep("session", "open sesame");
    EXPECT_EQ(Start().Get("session"), "open sesame");
    EXPECT_EQ(Files().size(), key.isEmpty() ? 2 : 1);  // without a keyring, the key has a file too
    for (const QString& name : Files()) {
      const QString path = PathOf(name);
      EXPECT_FALSE(SafeFile::Read(path)->contains("sesame"));
      EXPECT_EQ(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther | QFile::WriteOther), 0);
    }
  }
}

TEST_F(StoredSecrets, OutliveAKeyringThatIsAwayForAWhile) {
  keyring = gameKey;
  Keep("account", "Ali");
  Keep("session", "old");
  Keep("match", "12");

  keyring.clear();
  EXPECT_TRUE(Start().Get("account").isNull());
  Keep("session", "new");
  Keep("match", {});
  EXPECT_EQ(Start().Get("session"), "new");

  keyring = gameKey;
  EXPECT_EQ(Start().Get("account"), "Ali");
  EXPECT_EQ(Start().Get("session"), "new");
  EXPECT_TRUE(Start().Get("match").isNull());  // forgotten meanwhile
  SecretStore store = Start();
  store.Get("account");
  EXPECT_TRUE(store.Save().isNull());
  EXPECT_EQ(Files().size(), 1);
  EXPECT_EQ(Start().Get("session"), "new");
}

TEST_F(StoredSecrets, AreNotReplacedByAnotherKeyringsSecrets) {
  keyring = gameKey;
  Keep("account", "Ali");
  keyring = SealedText::NewKey();  // another desktop, another keyring
  Keep("account", "guest");
  keyring = gameKey;
  EXPECT_EQ(Start().Get("account"), "Ali");
}

TEST_F(StoredSecrets, StartEmptyWhenDamaged) {
  keyring = gameKey;
  Keep("session", "open sesame");
  const QString file = PathOf(Files().first());
  const QByteArray stored = *SafeFile::Read(file);
  QByteArray changed = stored;
  changed[changed.size() - 1] = char(changed.back() ^ 1);
  for (const QByteArray& damaged : {QByteArray(), stored.first(30), changed}) {
    SafeFile::Write(file, damaged);
    SecretStore store = Start();
    EXPECT_TRUE(store.Get("session").isNull());
    EXPECT_TRUE(store.Save().isNull());
    EXPECT_EQ(*SafeFile::Read(file), damaged);  // nothing was written over it yet
  }
  Keep("session", "again");
  EXPECT_EQ(Start().Get("session"), "again");
}

TEST_F(StoredSecrets, StayAsTheyWereWhenAWriteFails) {
  for (const QByteArray& key : {QByteArray(), gameKey}) {
    keyring = key;
    Keep("session", "first");
    SecretStore store = Start();
    store.Set("session", "second");
    {
      const FullDisk full;
      EXPECT_FALSE(store.Save().isNull());
    }
    EXPECT_EQ(Start().Get("session"), "first");
    EXPECT_TRUE(store.Save().isNull());
    EXPECT_EQ(Start().Get("session"), "second");
  }
}
