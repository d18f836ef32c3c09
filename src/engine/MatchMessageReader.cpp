/*
 * Takes one match message from its op code and JSON text to its effect. ReadMatchMessage builds a
 * Reader for the single call, and Handle picks the method by op code. Where a method uses the
 * payload, it first reads it into a record and has it checked, and only then queues a command,
 * raises an event or calls the match. Bad JSON and bad values fail with the same exception, caught
 * in ReadMatchMessage, so such a message leaves nothing but a log line.
 */
#include "engine/MatchMessageReader.h"

#include "engine/MatchMessageCheck.h"
#include "engine/MatchServices.h"
#include "engine/OnlineCommands.h"
#include "engine/OpCodes.h"
#include "model/EventBroker.h"
#include "platform/GlobalLogger.h"

namespace {

// Lives for one message: the payload and the match are held by reference and must outlive it.
class Reader {
 public:
  // While rejoin data is awaited, the check gets an empty state and so accepts seats 0 to 3
  // instead of those of the stored match.
  Reader(OpCodes opCode, const QString& payload, const QString& senderUserId, IOnlineMatch& match)
      : opCode(opCode),
        payload(payload),
        match(match),
        check(match.IsWaitingForRejoinData() ? GameState() : match.CurrentMatchState(), senderUserId) {}

  // An op code without an entry here does nothing, and ReadMatchMessage still logs it as received.
  void Handle() const {
    static const OrderedMap<OpCodes, void (Reader::*)() const> handlers{
        {OpCodes::MatchStart, &Reader::StartMatch},
        {OpCodes::ChangePlayerTurn, &Reader::Queue<SelectPlayerTurnOnlineCommand>},
        {OpCodes::WaitForRollDiceNormal, &Reader::Queue<WaitForRollDiceOnlineCommand>},
        {OpCodes::RollDiceNormal, &Reader::Queue<RollDiceOnlineCommand>},
        {OpCodes::WaitForMovePiece, &Reader::Queue<WaitForMovePieceOnlineCommand>},
        {OpCodes::MovePiece, &Reader::Queue<MovePieceOnlineCommand>},
        {OpCodes::PieceCaptured, &Reader::Queue<PieceCapturedOnlineCommand>},
        {OpCodes::MatchFinished, &Reader::Queue<MatchFinishedOnlineCommand>},
        {OpCodes::MatchCanceled, &Reader::Queue<MatchCanceledOnlineCommand>},
        {OpCodes::RejoinResponse, &Reader::Rejoin},
        {OpCodes::RealTimeGift, &Reader::React},
        {OpCodes::Sticker, &Reader::React},
        {OpCodes::Chat, &Reader::React},
        {OpCodes::VotingStart, &Reader::Vote},
        {OpCodes::CastVote, &Reader::Vote},
        {OpCodes::VotingFinished, &Reader::Vote},
        {OpCodes::Disconnect, &Reader::Minimize},
        {OpCodes::ReopenGame, &Reader::Reopen},
        {OpCodes::Surrender, &Reader::Surrender},
        {OpCodes::StartVoice, &Reader::StartVoice},
        {OpCodes::FinishVoice, &Reader::FinishVoice},
    };
    if (const auto* handler = handlers.Find(opCode)) (this->**handler)();
  }

 private:
  // Message selects the Check overload, so a new record type needs one in MatchMessageCheck or a
  // base class that has one.
  template <class Message>
  Message Read() const {
    try {
      if (!JsonNode::IsJson(payload)) throw BadMatchMessage("no JSON");
      const JsonNode json = JsonNode::ParseJsonString(payload);
      if (!json.IsObject()) throw BadMatchMessage("no object");
      auto message = FromJson<Message>(json);
      check.Check(message);
      return message;
    } catch (const JsonError& error) {
      // Turned into the one type that ReadMatchMessage catches, so malformed JSON is dropped just
      // like a wrong seat.
      throw BadMatchMessage(error.what());
    }
  }

  // The command names its record as Command::Message. Read comes first, so a message that fails
  // its check queues nothing.
  template <class Command>
  void Queue() const {
    events->CallRegisterOnlineGameCommand(std::make_shared<Command>(Read<typename Command::Message>()));
  }

  void StartMatch() const {
    const auto state = Read<GameState>();
    GlobalLogger::Log("OpCodes.MatchStarted: " + payload);
    // The state is stored before the event goes out, so a listener that asks the match for its
    // current state finds the new one.
    match.OnMatchStart(state);
    events->CallStartMatch(state);
  }

  void Rejoin() const {
    const auto state = Read<GameState>();
    // Read has covered seats and pieces only; the turn and its dice need this second check before
    // the match takes the state over.
    check.CheckTurn(state);
    GlobalLogger::Log("OpCodes.RejoinResponse: " + payload);
    match.OnRejoinResponse(state);
  }

  void React() const {
    const auto reaction = Read<LiveReactionsData>();
    GlobalLogger::Log([this] {
      const QString name = (opCode == OpCodes::RealTimeGift ? "[OpCodes::" : "[Opcode::") + EnumName(opCode);
      return name + "] = ( " + payload + " ).";
    });
    events->Call_ReceivedLiveReactions(reaction);
  }

  void Vote() const {
    const auto vote = Read<VoteData>();
    // Only a cast vote has a sound. LastVote may be empty, and an empty optional equals neither
    // value, so then nothing is played.
    if (opCode == OpCodes::CastVote && vote.LastVote == VoteType::Oppose) match.PlaySound("TOAST");
    if (opCode == OpCodes::CastVote && vote.LastVote == VoteType::Favor) match.PlaySound("POSITIVE-VOTE");
    events->CallVotingDataChanged(vote);
  }

  void Minimize() const { GlobalLogger::Log("minimize"); }
  void Reopen() const { GlobalLogger::Log("Reopened"); }

  void Surrender() const {
    const PlayerGameID seat = Read<PlayerSurrenderedMessage>().PlayerGameID;
    // Read proves only that the seat is in the match; this also compares it with the sender's seat
    // where that is known. For voice messages the Check overload does so itself.
    check.RequireSender(seat);
    events->CallPlayerSurrenderMatch(seat);
  }

  void StartVoice() const {
    const auto voice = Read<VoiceSendMessage>();
    events->Call_ReceivedStartVoice(voice.PlayerGameID, voice.PhotonPlayerID);
  }

  void FinishVoice() const { events->Call_ReceivedFinishVoice(Read<VoiceSendMessage>().PlayerGameID); }

  const OpCodes opCode;
  const QString& payload;
  IOnlineMatch& match;
  const MatchMessageCheck check;
  const std::shared_ptr<EventBroker> events = Events();
};

}  // namespace

void ReadMatchMessage(qint64 opCode, const QString& payload, const QString& senderUserId,
                      IOnlineMatch& match) {
  const OpCodes code{opCode};
  // A rejoin answer counts only while one is awaited; a late or repeated one is ignored without a
  // log line.
  if (code == OpCodes::RejoinResponse && !match.IsWaitingForRejoinData()) return;
  const QString name = EnumName(code).isEmpty() ? QString::number(opCode) : EnumName(code);
  try {
    Reader(code, payload, senderUserId, match).Handle();
    GlobalLogger::Log("STATE RECIVED ==> OPCODE:" + name + " STATE:" + payload);
  } catch (const BadMatchMessage& error) {
    GlobalLogger::LogError("Dropped match message " + name + ", " + error.what() + ": " + payload);
  }
}
