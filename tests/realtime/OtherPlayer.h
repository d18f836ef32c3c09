/*
 * Plays a second player through a client and socket of his own, so that tests can run a match with
 * two sides. The constructor signs in and connects; Search or Join leads into a match, and from
 * then on Hear keeps the pieces up to date from the messages and passes requests for a roll or a
 * move to Answer. Rejoin replaces the socket and asks for the whole state again.
 */
#pragma once

#include "realtime/RealtimeTest.h"
#include "realtime/SeenMatch.h"

// Another player with a device of his own. He follows the match by its messages, and answers at once.
class OtherPlayer : public QObject {
 public:
  OtherPlayer(quint16 port, const QString& id)
      : client("http", "127.0.0.1", port, "defaultkey"),
        session(QCoro::waitFor(client.AuthenticateCustomAsync("custom-" + id, "Tarnwick_" + id, true))) {
    Connect();
  }

  std::unique_ptr<NakamaSocket> socket;
  QString matchId;
  SeenPieces pieces;
  // Unknown until MatchStart or RejoinResponse brings the whole state.
  int seat = -1;
  // If false, he still follows the match but neither rolls nor moves by himself.
  bool answers = true;
  QStringList heard;  // match messages: op code, payload

  const QString& UserId() const { return session.UserId; }

  void Connect() {
    socket = std::make_unique<NakamaSocket>();
    QCoro::waitFor(socket->ConnectAsync(client.SocketUrl(session, true, "en"), 10));
    // Handlers belong to the socket, so they are added again for each new one.
    socket->ReceivedMatchmakerMatched.Add(this, [this](const auto& matched) { Join(matched.MatchId); });
    socket->ReceivedMatchState.Add(this, [this](const RealtimeState& state) { Hear(state); });
  }
  JsonNode Ask(const QString& message, const JsonObject& content) {
    return QCoro::waitFor(socket->Ask(message, content));
  }
  void Search(int players, const QString& query, OrderedMap<QString, QString> properties) {
    Ask("matchmaker_add", {{"query", query},
                           {"min_count", players},
                           {"max_count", players},
                           {"string_properties", ToJson(properties)}});
  }
  void Join(const QString& id) {
    matchId = id;
    // The lambda captures nothing: a coroutine keeps its parameters, but captures would go with
    // the lambda before the answer arrives. The socket is passed by reference and has to outlive
    // the joining.
    Launch("joining", [](NakamaSocket& socket, QString id) -> QCoro::Task<> {
      const JsonObject match{{"match_id", id}};
      co_await socket.Ask("match_join", match);
    }(*socket, id));
  }
  void Rejoin() {
    Connect();
    Join(matchId);
    Send(OpCodes::RejoinRequest, UserId());
  }
  void Send(OpCodes opCode, const QString& payload) {
    socket->SendMatchState(matchId, qint64(opCode), payload.toUtf8());
  }
  template <class Message>
  void Send(OpCodes opCode, const Message& message) {
    // A QString prefers the plain overload, so this doesn't call itself.
    Send(opCode, ToJsonText(message));
  }
  QString LastHeard(OpCodes opCode) const {
    // The space ends the number, so a search for 50 doesn't find 501.
    const QString start = QString::number(qint64(opCode)) + ' ';
    for (auto line = heard.crbegin(); line != heard.crend(); ++line)
      if (line->startsWith(start)) return line->mid(start.size());
    return {};
  }

 private:
  void Hear(const RealtimeState& state) {
    const QString payload = QString::fromUtf8(state.Bytes());
    const OpCodes opCode{state.OpCode};
    heard += QString::number(state.OpCode) + ' ' + payload;
    if (opCode == OpCodes::MatchStart || opCode == OpCodes::RejoinResponse) {
      const auto whole = FromJsonText<GameState>(payload);
      pieces = PiecesOf(whole);
      seat = whole.PlayerByUserID.At(UserId()).GameID;
    } else if (opCode == OpCodes::MovePiece) {
      const auto move = FromJsonText<MovePieceMessage>(payload);
      // One higher than the message says, because 0 stands for a captured piece: target 0 is kept
      // as 1.
      pieces[int(move.PlayerGameID)][move.PieceID] = move.TargetPosition + 1;
    } else if (opCode == OpCodes::PieceCaptured) {
      const auto capture = FromJsonText<PieceCapturedMessage>(payload);
      pieces[int(capture.TargetPlayerGameID)][capture.CapturedPieceID] = 0;
    } else if (opCode == OpCodes::Surrender) {
      pieces.erase(int(FromJsonText<PlayerSurrenderedMessage>(payload).PlayerGameID));
    } else if (answers) {
      Answer(opCode, payload);
    }
  }

  void Answer(OpCodes opCode, const QString& payload) {
    const bool asksForRoll = opCode == OpCodes::WaitForRollDiceNormal;
    if (!asksForRoll && opCode != OpCodes::WaitForMovePiece) return;
    const auto wait = FromJsonText<WaitForMovePieceMessage>(payload);
    const PlayerGameID own{seat};
    if (wait.PlayerGameID != own) return;
    if (asksForRoll) return Send(OpCodes::RequestRollDiceNormal, RequestRollDiceNormalMessage{own});
    // Takes the first usable move; without one he sends nothing.
    for (const auto& [piece, moves] : wait.PossibleMoves)
      for (const PieceMoveData& move : moves)
        if (move.usable)
          return Send(OpCodes::RequestMovePiece,
                      RequestMovePieceMessage{own, {{piece, DiceResult{move.diceValue}}}});
  }

  // Must stay before session, whose initialiser signs in through it; members are built in the
  // order of declaration.
  NakamaClient client;
  const NakamaSession session;
};
