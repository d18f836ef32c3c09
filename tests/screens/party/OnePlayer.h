#pragma once

#include <QTextStream>

#include "frame/popups/Popup_TarnwickError.h"
#include "match/Popup_LeaveMatch.h"
#include "match/result/Popup_MatchResult.h"
#include "realtime/NakamaManager.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/party/Panel_Party.h"
#include "screens/party/Popup_KickPartyPlayer.h"
#include "screens/party/Popup_PartyExit.h"
#include "screens/party/Popup_PartyInvitation.h"
#include "tests/app/LoadingFixture.h"

// A whole game with a player who does what his screen offers. It has a process of its own, and another's
// server.
struct OnePlayer : LoadingFixture {
  OnePlayer() : LoadingFixture(qEnvironmentVariableIntValue("LUDO_SERVER")) {
    HaveAccount();
    GlobalLogger::Level = LogLevel::Disabled;
  }

  static std::shared_ptr<NakamaManager> Realtime() { return ServiceLocator::Find<NakamaManager>(); }
  Panel* Top() { return coordinator.PanelAtDepth<Panel>(1); }
  Panel_Party* Lobby() { return coordinator.PanelAtDepth<Panel_Party>(1); }
  Panel_MatchMaking* Search() { return coordinator.PanelAtDepth<Panel_MatchMaking>(1); }

  // Each line that comes is a number of seconds, and one that chooses what the player does before: 0 for
  // nothing, -1 for going home.
  void Live() {
    QTextStream in(stdin), out(stdout);
    for (QString line = in.readLine(); !line.isNull(); line = in.readLine()) {
      const QStringList words = line.split(u' ');
      const int chance = words[1].toInt();
      const QString did = chance < 0 ? GoHome() : chance > 0 ? Act(chance) : QString();
      PassInSteps(words[0].toDouble());
      out << '@' << State(did).ToJsonString() << Qt::endl;
    }
  }

 private:
  JsonObject State(const QString& did) {
    const auto& party = Realtime()->GetParty();
    const auto* lobby = Lobby();
    const bool goesOn = lobby ? lobby->buttonsShown && !lobby->matchFoundCurtain
                              : Top()->IsMatch() || AtHome() || (Search() && Search()->closeButton);
    return {{"did", did},
            {"user", Realtime()->GetNakamaUserId()},
            {"screen", Top()->Name()},
            {"popup", Shown<Popup>() ? Shown<Popup>()->Name() : QString()},
            {"party", Realtime()->GetPartyID()},
            {"host", party ? party->Leader.UserId : QString()},
            {"goesOn", goesOn || Shown<Popup>()},
            {"isConnected", Realtime()->IsConnected()}};
  }

  QString Act(int chance) {
    const int what = chance % 16, which = chance / 16;
    if (auto* popup = Shown<Popup>()) return Answer(*popup, which);
    if (what == 0) return Accept(which) + Accept(which / 2);
    if (what == 1) return PutAside();
    if (what == 2) return Back();
    if (AtHome()) return what < 13 ? Accept(which) : LeaveHome(which);
    return Lobby() ? ActInLobby(what, which) : QString();
  }
  QString LeaveHome(int which) {
    const bool ofTwo = which % 5 == 0;
    const MatchmakerData wanted(ofTwo ? 2 : 4, 100, Arena_Type::Arena_Tehran, ofTwo ? 1 : 40);
    if (which % 7 == 0) {
      coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup(wanted);
      return "searches";
    }
    coordinator.OpenPanel<Panel_Party>(false)->Setup(wanted, PartyMemberState::Leader);
    return ofTwo ? "opens a lobby for two" : "opens a lobby";
  }
  QString ActInLobby(int what, int which) {
    Panel_Party& lobby = *Lobby();
    if (lobby.isMember) {
      if (lobby.selfReadyStatus && which % 4) return "";
      lobby.OnReadyButton();
      return lobby.selfReadyStatus ? "is ready" : "isn't ready";
    }
    if (what == 3) {
      lobby.KickPlayer(1);
      return "kicks";
    }
    const bool isAlone = Realtime()->onlinePartyMembers.Size() < 2;
    if (what < (isAlone ? 15 : 7)) {
      lobby.InviteFriends();
      const bool isAsked = Until([this] { return Shown<Popup_PartyInvitation>(); }, 1);
      return isAsked ? Answer(*Shown<Popup_PartyInvitation>(), which) : QString();
    }
    lobby.OnStartMatchButton();
    return "starts";
  }
  // Mostly the newest. Invitations hold for long: one that is old is accepted like a new one.
  QString Accept(int which) {
    const QList<PartyInviteData> invitations = Realtime()->receivedPartyInviteDictionary.Values();
    if (invitations.isEmpty()) return "";
    Realtime()->OnAcceptPartyInvite(which % 3 ? invitations.last() : invitations[which % invitations.size()]);
    return "accepts ";
  }
  QString Answer(Popup& popup, int which) {
    if (auto* friends = qobject_cast<Popup_PartyInvitation*>(&popup)) {
      for (int i = 0; i < friends->friends.size(); ++i)
        if ((which >> i) % 4) friends->friends.at(i)->OnInviteButton();
      friends->Close();
      return "invites";
    }
    if (auto* kick = qobject_cast<Popup_KickPartyPlayer*>(&popup))
      kick->YesButton();
    else if (auto* exit = qobject_cast<Popup_PartyExit*>(&popup))
      exit->LeavePartyButton();
    else if (auto* leave = qobject_cast<Popup_LeaveMatch*>(&popup))
      leave->LeaveButton();
    else if (auto* error = qobject_cast<Popup_TarnwickError*>(&popup))
      error->ButtonOne();
    else if (auto* result = qobject_cast<Popup_MatchResult*>(&popup); !result || result->closeButtonShown)
      popup.Close();
    return "answers " + popup.Name();
  }
  QString PutAside() {
    Top()->OnPause();
    Pass(1);
    Top()->OnResume();
    return "was away";
  }
  QString Back() {
    coordinator.BackKey();
    return "goes back";
  }
  QString GoHome() {
    if (auto* popup = Shown<Popup>()) {
      if (qobject_cast<Popup_PartyInvitation*>(popup))
        popup->Close();
      else
        return Answer(*popup, 0);
    }
    return AtHome() ? QString() : Back();
  }
};
