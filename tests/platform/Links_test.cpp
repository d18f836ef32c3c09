#include "platform/Links.h"

#include <gmock/gmock.h>

#include <QDesktopServices>
#include <QUrl>

// Stands in for whatever the system opens addresses with.
class Browser : public QObject {
  Q_OBJECT

 public:
  Browser() {
    for (const char* scheme : schemes) QDesktopServices::setUrlHandler(scheme, this, "Open");
  }
  ~Browser() override {
    for (const char* scheme : schemes) QDesktopServices::unsetUrlHandler(scheme);
  }
  Q_INVOKABLE void Open(const QUrl& url) { opened += url.toString(); }

  QStringList opened;

 private:
  static constexpr const char* schemes[] = {"https", "http", "mailto", "bazaar", "file", "vnc"};
};

TEST(LinksTest, LeadToPagesMailsAndStoresOnly) {
  Browser browser;
  for (const char* address : {"HTTPS://a.example/", "bazaar://details?id=a", "mailto:a@b.example",
                              "file:///bin/sh", "vnc://a.example", "/bin/sh", ""})
    Links::Open(address);
  EXPECT_THAT(browser.opened,
              testing::ElementsAre("https://a.example/", "bazaar://details?id=a", "mailto:a@b.example"));
}

#include "Links_test.moc"
