#include "frame/TarnwickError.h"

#include "platform/ServiceLocator.h"
#include "services/texts/UtilityService.h"

using Type = TarnwickErrorType;

static QString Text(const char* table, const char* key) {
  return Texts()->GetLocalizedString(table, key);
}

TarnwickError::TarnwickError(Type type, std::function<void()> onComplete)
    : code(int(type)), onComplete(std::move(onComplete)) {
  switch (type) {
    case Type::Null:
      return;
    case Type::JoiningMatchFail:
    case Type::RejoinFail:
      description = Text("Errors", type == Type::RejoinFail ? "previous_match_ended" : "starting_match_fail");
      icon = type == Type::RejoinFail ? "Match_Ended" : "Match_Didnt_Start";
      btnOneText = Text("Errors", "ok");
      closeable = true;
      return;
    case Type::ArenaReconstruction:
      description = Text("Maintenance", "arenas_under_reconstruction");
      icon = "Maintenance";
      btnOneText = Text("General", "got_it");
      closeable = true;
      return;
    case Type::UnCaught:
      description = Text("Errors", "server_is_fixing");
      title = Text("Errors", "server_is_fixing_title");
      icon = "Server_connection_fail";
      break;
    default:
      description = Text("Errors", "internet_connection_fail_error");
      if (type != Type::ConnectionDurationLimitTimeExceeded)
        title = Text("Errors", "internet_connection_fail_error_title");
      icon = "No_internet_Banner";
  }
  btnOneText = Text("Errors", "try_again");
  btnTwoText = Text("Errors", "play_offline");
}

bool TarnwickError::HasSupport() const {
  constexpr int codes[] = {2000, 2002, 2003, 2004, 2005, 2006, 2007, 4000, 4001, 4003, 4004};
  return std::find(std::begin(codes), std::end(codes), code) != std::end(codes);
}
