/*
 * Replays a recorded session line by line against a LocalServer and compares the form of what
 * comes back. HTTP lines go straight to the hub and yield the tokens with which both sockets are
 * then opened. Compare() also learns which local value stands for which recorded one, and
 * Translated() puts those into later requests, so the lines must run in their recorded order.
 * Pushed messages are only gathered during the replay and compared at the end.
 */
#include <gtest/gtest.h>

#include <QRegularExpression>
#include <QtTest/QTest>

#include "localserver/LocalServer.h"
#include "realtime/FakeRealtimeServer.h"

// The local server is asked what a real one was asked when it was recorded, and must answer in the same form.
class RecordingTest : public testing::Test {
 protected:
  // One side of the recording. An empty token means that this player hasn't signed in yet, which
  // AskAgain() relies on.
  struct Player {
    QWebSocket socket;
    QString token;
    QList<JsonNode> pushed, answers;
    QList<JsonNode> expected;  // of what is pushed
  };

  // The same members; ids, times, versions and cursors only look alike.
  void Compare(const JsonNode& recorded, const JsonNode& answered, const QString& where) {
    // A failed ASSERT leaves only this call, so the caller goes on with the sibling members.
    ASSERT_EQ(recorded.IsObject(), answered.IsObject()) << qPrintable(where);
    ASSERT_EQ(recorded.IsArray(), answered.IsArray()) << qPrintable(where);
    if (recorded.IsObject()) {
      QStringList expected = recorded.Members().Keys(), keys = answered.Members().Keys();
      expected.sort();
      keys.sort();
      // Joined into one text, so that a missing or an additional member fails and both full lists
      // are printed.
      ASSERT_EQ(expected.join(' '), keys.join(' ')) << qPrintable(where);
      for (const QString& key : keys) Compare(recorded[key], answered[key], where + '.' + key);
    } else if (recorded.IsArray()) {
      const QList<JsonNode> expected = Ordered(recorded), items = Ordered(answered);
      ASSERT_EQ(expected.size(), items.size()) << qPrintable(where);
      for (int i = 0; i < items.size(); ++i) Compare(expected[i], items[i], where + '.' + QString::number(i));
    } else {
      const QString expected = recorded.ToText(), text = answered.ToText();
      // The first pairing stays. It is noted before the early return below, so tokens and cursors
      // are learnt too, although their form isn't compared.
      if (expected != text && !known.Contains(expected)) known[expected] = text;
      // Matched against the end of the path: "note.messages.0.version" is skipped, while
      // "note.version.id" is compared.
      static const QRegularExpression own(
          "(cursor|version|token|payload|page\\..*content|first\\..*content)$");
      if (own.match(where).hasMatch())
        return;  // the order of messages of one second is the server's own, too
      EXPECT_EQ(Form(expected), Form(text)) << qPrintable(where);
    }
  }
  // Users come in no order that a client could rely on.
  static QList<JsonNode> Ordered(const JsonNode& list) {
    QList<JsonNode> items = list.Items();
    // Sorted by language on both sides before items are paired by index. The sort is stable, so
    // items with equal tags keep the order they came in.
    std::stable_sort(items.begin(), items.end(), [](const JsonNode& a, const JsonNode& b) {
      return a.Get("lang_tag").ToText() < b.Get("lang_tag").ToText();
    });
    return items;
  }
  // Replaces what differs from run to run: "2026-01-02T03:04:05Z" becomes "TIME" and an id of 8 +
  // 1 + 27 characters becomes "ID". Everything else must be equal to the letter.
  static QString Form(QString text) {
    static const QRegularExpression id("[0-9a-f]{8}-[0-9a-f-]{27}"), time("\\d{4}-\\d\\d-\\d\\dT[\\d:]{8}Z");
    return text.replace(".local", ".nakama1").replace(id, "ID").replace(time, "TIME");
  }

  // What the recorded server called by its own names goes by those that this one gave.
  QString Translated(QString text) const {
    QStringList names = known.Keys();
    // Longest first, so that a name contained in a longer one doesn't break the longer one up.
    std::sort(names.begin(), names.end(), [](auto& a, auto& b) { return a.size() > b.size(); });
    // Only names above 30 characters are replaced. A 36-character id is found safely, but a short
    // value such as "1" would also be changed inside unrelated text.
    for (const QString& name : names)
      if (name.size() > 30) text.replace(name, known.At(name));
    return text;
  }
  QUrl Translated(const QUrl& recorded) const {
    QUrl url(Translated(recorded.path()));
    QUrlQuery query;
    // Values are decoded first, because `known` holds them unescaped, and encoded again
    // afterwards, so that an "&" inside a value becomes "%26" and doesn't start a new item.
    for (const auto& [key, value] : QUrlQuery(recorded).queryItems(QUrl::FullyDecoded))
      query.addQueryItem(key, QString::fromLatin1(QUrl::toPercentEncoding(Translated(value))));
    url.setQuery(query);
    return url;
  }

  // Needs the player's token. The handler keeps a reference to the player, who must therefore stay
  // in place as long as the socket.
  void Open(Player& player) {
    // An answer carries the "cid" of its request; what comes without one was pushed.
    QObject::connect(&player.socket, &QWebSocket::textMessageReceived, [&player](const QString& text) {
      const JsonNode message = JsonNode::ParseJsonString(text);
      (message.ContainsKey("cid") ? player.answers : player.pushed) += message;
    });
    player.socket.open(
        QUrl(QStringLiteral("ws://127.0.0.1:%1/ws?token=%2").arg(local.Port()).arg(player.token)));
    // Opening counts as done when the first push is in. The replay loop also reads this list to
    // tell whether the sockets are open.
    ASSERT_TRUE(QTest::qWaitFor([&] { return !player.pushed.isEmpty(); }));
  }

  // Repeats one HTTP request with the local names and tokens, then checks status and body.
  void AskAgain(const JsonNode& line) {
    const QString path = line["path"].ToText();
    // Who asks isn't recorded: the first player, but where only the other one could.
    static const QStringList byTheOther{"own account (second)",   "received requests",
                                        "accept: add back by id", "ask to join a closed group",
                                        "join an open group",     "leave"};
    const QString note = line["note"].ToText();
    const Player& asker = byTheOther.contains(note) ? b : a;
    const bool signsIn = path.startsWith("/v2/account/");
    // Signing in uses the server key, as there is no token yet; "bad token" sends one that must be
    // refused.
    const QString authorization = signsIn               ? "Basic " + QByteArray("defaultkey:").toBase64()
                                  : note == "bad token" ? "Bearer x"
                                                        : "Bearer " + asker.token;
    const JsonNode body = line.Get("request");
    const QString text =
        body ? Translated(body.ToJsonString()).replace("<session token>", a.token) : QString();
    const auto answer =
        local.realtime().hub.Handle({line["method"].ToText(), Translated(QUrl(path)), text, authorization});
    const JsonNode answered = JsonNode::ParseJsonString(answer.body);
    // The first sign-in that carries "created" gives its token to a, a later one to b. Requests
    // after it depend on this.
    if (signsIn && answered.ContainsKey("created"))
      (a.token.isEmpty() ? a : b).token = answered["token"].ToText();
    EXPECT_EQ(answer.status, line["status"].ToInt()) << qPrintable(note);
    Compare(line["response"], answered, note);
  }

  // Declared before the players, so it is destroyed after their sockets.
  LocalServer local;
  Player a, b;
  OrderedMap<QString, QString> known;  // recorded name -> ours
};

TEST_F(RecordingTest, PlayersAndWhatTheyShare) {
  auto& realtime = local.realtime();
  // Both procedures are registered before the replay, so that they exist when a line calls them.
  realtime.hub.RawProcedure("notify_me", [&](const QString& userId, const JsonNode&) {
    realtime.notifications.Send(userId, 100, "Hello", JsonObject{{"k", "v"}}, {});
    return JsonNode("");
  });
  realtime.hub.RawProcedure("score", [&](const QString& userId, const JsonNode&) {
    realtime.leaderboards.Score("weekly", userId, realtime.users.At(userId).Username, 10,
                                JsonObject{{"a", 1}});
    return JsonNode("");
  });
  for (const JsonNode& line : FakeRealtimeServer::Recording()) {
    const QString kind = line["kind"].ToText();
    // Looked for in the whole text of a line, notes and payloads included, so one of these words
    // anywhere leaves the line out.
    static const QRegularExpression others("match|\"message\":{}|echo_rpc|get_time|failing_rpc|rpc/unknown");
    if (others.match(line.ToJsonString()).hasMatch()) continue;
    if (kind == "http") {
      AskAgain(line);
      continue;
    }
    // The first line that isn't HTTP opens both sockets, so the sign-ins must come before it.
    if (a.pushed.isEmpty()) {
      Open(a);
      Open(b);
    }
    Player& player = line[kind == "push" ? "to" : "from"].ToText() == "A" ? a : b;
    if (kind == "push") {
      // A push may arrive at any moment, so it is only listed here and compared after the last
      // line.
      player.expected += line["message"];
    } else {
      // Emptied before sending, so that the first answer in the list belongs to this request.
      player.answers.clear();
      player.socket.sendTextMessage(Translated(line["send"].ToJsonString()));
      if (kind == "tell") continue;  // nothing answers
      ASSERT_TRUE(QTest::qWaitFor([&] { return !player.answers.isEmpty(); }));
      Compare(line["answer"], player.answers.first(), line["note"].ToText());
    }
  }
  for (Player* player : {&a, &b}) {
    // Waits for at least the expected number; the equality below then catches a surplus, and
    // std::min keeps the loop inside both lists when some are missing.
    EXPECT_TRUE(QTest::qWaitFor([&] { return player->pushed.size() >= player->expected.size(); }));
    for (int i = 0; i < std::min(player->expected.size(), player->pushed.size()); ++i)
      Compare(player->expected[i], player->pushed[i], (player == &a ? "A" : "B") + QString::number(i));
    EXPECT_EQ(player->expected.size(), player->pushed.size());
  }
}
