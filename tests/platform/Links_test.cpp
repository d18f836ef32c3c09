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
  static constexpr const char* schemes[] = {"https",     "http", "mailto", "bazaar", "myket",
                                            "instagram", "tg",   "file",   "vnc"};
};

TEST(LinksTest, LeadToPagesMailsStoresAndSupportersOnly) {
  Browser browser;
  const QStringList good{"https://a.example/", "bazaar://details?id=a",          "myket://comment?id=a",
                         "mailto:a@b.example", "instagram://user?username=sara", "tg://resolve?domain=sara"};
  for (const QString& address : good + QStringList{"file:///bin/sh", "vnc://a.example", "/bin/sh", ""})
    Links::Open(address);
  EXPECT_EQ(browser.opened, good);
  Links::Open("HTTPS://a.example/");
  EXPECT_EQ(browser.opened.last(), good.first());
}

#include "Links_test.moc"
