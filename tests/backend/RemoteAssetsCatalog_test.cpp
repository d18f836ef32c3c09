/*
 * Checks how a catalogue of pictures and records is fetched from a server, stored in the data
 * folder and merged into what the game already has. Download() stores the file together with its
 * date, IsUpdated() tells whether a date still calls for a fetch, and Load() adds the stored
 * entries to the known assets. The fixture points the configuration at a local file server, whose
 * answers each test sets before downloading.
 */
#include "backend/data/RemoteAssetsCatalog.h"

#include <QCoro/QCoroTask>

#include "model/GameConfigurationManager.h"
#include "platform/SafeFile.h"
#include "services/assets/AssetLoader.h"
#include "services/assets/RemoteAssets.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FileServer.h"

class RemoteCatalogue : public DataFolderFixture {
 protected:
  RemoteCatalogue() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    configuration = std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>());
    configuration->RemoteAssetsUrl = server.Address("/catalogue");
    ServiceLocator::Register(configuration);
    // Known() is shared by the whole process, so entries loaded by an earlier test have to go.
    RemoteAssets::Known() = {};
  }
  void Download(const QString& date) { QCoro::waitFor(RemoteAssetsCatalog::Download(date)); }

  FileServer server;
  std::shared_ptr<GameConfigurationManager> configuration;
};

TEST_F(RemoteCatalogue, IsFetchedOnceForEachDate) {
  server.answers["/catalogue"] = FileServer::File("{}");
  EXPECT_TRUE(RemoteAssetsCatalog::IsUpdated("May"));
  Download("May");
  // The date must outlast a restart, or the catalogue would be fetched at each start.
  Restart();
  EXPECT_FALSE(RemoteAssetsCatalog::IsUpdated("May"));
  EXPECT_TRUE(RemoteAssetsCatalog::IsUpdated("June"));
}

TEST_F(RemoteCatalogue, AddsToWhatTheGameHolds) {
  const AssetCatalogue assets;
  // Taken before Load(), to show that the built-in picture wins over the new one of the same name.
  const QUrl coin = assets.Sprite("Coin");
  const QString address = server.Address("/new.png");
  QByteArray catalogue = R"({
    "pictures": {"sprites/Coin": "$", "cosmetics/avatar_900": "$"},
    "records": {"avatar_900_domestic": {"sprite": "cosmetics/avatar_900"}}
  })";
  // replace() puts the address in for both "$" signs.
  server.answers["/catalogue"] = FileServer::File(catalogue.replace("$", address.toLatin1()));
  Download("May");
  RemoteAssetsCatalog::Load();
  EXPECT_EQ(assets.Sprite("Coin"), coin);
  EXPECT_EQ(AssetLoader().GetCosmeticAsset<AvatarCosmeticAsset>(900)->GetSprite(), QUrl(address));
}

TEST_F(RemoteCatalogue, GivesWayToTheBuiltInOneWhenItCannotBeFetched) {
  const QByteArray builtIn = SafeFile::Read(":/assets/records/catalog_ludo.json").value();
  // Each answer also serves as its own date, so every pass starts with a new one. The last has a
  // readable body and fails by its status alone.
  for (const QByteArray& answer : {FileServer::File(""), FileServer::File("<html>Welcome</html>"),
                                   FileServer::File("{}", -1, "503 Busy")}) {
    server.answers["/catalogue"] = answer;
    Download(answer);
    EXPECT_EQ(SafeFile::Read(PathOf("catalog_ludo.json")), builtIn) << answer.toStdString();
    // A failed fetch still uses up its date, so it isn't repeated until the date changes.
    EXPECT_FALSE(RemoteAssetsCatalog::IsUpdated(answer));
  }
}

TEST_F(RemoteCatalogue, KeepsItsDateOnlyWithItsFile) {
  server.answers["/catalogue"] = FileServer::File("{}");
  // The path makes catalog_ludo.json itself a folder. The fetch then succeeds but storing fails,
  // and the date must not be kept.
  QDir().mkpath(PathOf("catalog_ludo.json/taken"));  // no file can stand there
  Download("May");
  EXPECT_TRUE(RemoteAssetsCatalog::IsUpdated("May"));
}
