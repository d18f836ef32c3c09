/*
 * Collects a title, a message and links, and hands them to the preview together with a plan that
 * isn't used yet. The plans come from the caller of Setup or from FetchPlans, which serves both
 * the opening and a later submit. A submit checks the texts, tidies the links, saves everything,
 * makes sure of the plans and then opens the preview.
 */
#include "screens/supporters/Popup_EnterSupporter.h"

#include "backend/requests/Supporters.h"
#include "frame/ClientCoordinator.h"
#include "platform/Guarded.h"
#include "screens/supporters/Popup_PreviewSupporter.h"
#include "screens/supporters/Popup_RefuseSupporter.h"
#include "screens/supporters/SavedCard.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_EnterSupporter::Setup(std::optional<Plans> plansDictionary) {
  Appear();
  const SocialLink saved = SavedCard::Links();
  instagramInput = saved.instagram;
  telegramInput = saved.telegram;
  websiteInput = saved.url;
  supportPlanDictionary = std::move(plansDictionary);
  if (!supportPlanDictionary) Launch("a supporter's plans", FetchPlans());
}

QCoro::Task<> Popup_EnterSupporter::FetchPlans() {
  const QPointer self(this);
  const auto answer = co_await Ask(std::make_shared<GetListSelfPlayerSupportPlansRequest>());
  if (!answer) GlobalLogger::Log(QString::number(answer.status));
  // After a failure the plans stay none, which is how Preview knows that it has to ask again.
  if (self && answer) supportPlanDictionary = answer->supportPlanDictionary;
}

static QString ErrorOf(const QString& input, const char* key) {
  // Blanks alone count as empty; any other input clears an earlier error.
  return input.trimmed().isEmpty() ? Texts()->GetGeneralLocalizedString(key) : QString();
}

void Popup_EnterSupporter::TitleMessageInputOnEndEdit() {
  titleMessageErrorText = ErrorOf(titleMessageInput, "empty_title_error");
}

void Popup_EnterSupporter::TextMessageInputOnEndEdit() {
  textMessageErrorText = ErrorOf(textMessageInput, "empty_text_error");
}

void Popup_EnterSupporter::InstagramInputOnEndEdit() {
  // Every @ goes, wherever it stands: "@name" becomes "name".
  instagramInput = QString(instagramInput.value()).remove(u'@');
}

void Popup_EnterSupporter::TelegramInputOnEndEdit() {
  telegramInput = QString(telegramInput.value()).remove(u'@');
}

void Popup_EnterSupporter::OnSubmitButton() {
  AudioManager::Instance().Play("BUTTON");
  // Checked here again, since the player may never have entered the field. The first error ends
  // the submit, so an empty message isn't reported while the title is missing too.
  TitleMessageInputOnEndEdit();
  if (!titleMessageErrorText.value().isEmpty()) return;
  TextMessageInputOnEndEdit();
  if (!textMessageErrorText.value().isEmpty()) return;
  InstagramInputOnEndEdit();  // he may still be writing there
  TelegramInputOnEndEdit();
  if (!loading) Launch("the preview of a supporter's card", Preview());
}

// Plans that couldn't be had before are asked for again: else the button would do nothing for good.
QCoro::Task<> Popup_EnterSupporter::Preview() {
  const SupporterMessageData message{titleMessageInput, textMessageInput};
  const auto typed = [](const QString& link) { return link.isEmpty() ? QString("") : link; };  // never null
  const SocialLink links{typed(telegramInput), typed(instagramInput), typed(websiteInput)};
  // Saved before anything is asked of the server, so that a failure doesn't cost the player his
  // text.
  SavedCard::Save(message, links);
  const QPointer self(this);
  if (!supportPlanDictionary) {
    // FetchPlans takes no load itself: only a fetch that a submit waits for takes one.
    const Load shown = plans.Begin();
    co_await FetchPlans();
    if (!self) co_return;
  }
  if (!supportPlanDictionary)
    co_return Coordinator().ShowNotice(
        Texts()->GetGeneralLocalizedString("sponsor_information_unsuccessful"));
  // A list of its own, because `unused` points into it until the preview has copied the plan.
  const QList<SupportPlan> owned = supportPlanDictionary->Values();
  const auto unused = std::ranges::find(owned, false, &SupportPlan::Used);
  if (unused != owned.end())
    Coordinator().OpenPopup<Popup_PreviewSupporter>(true)->Setup(message, links, *unused);
}

void Popup_EnterSupporter::OnSkipButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_RefuseSupporter>(true)->Setup([self = QPointer(this)] {
    if (self) self->Close();
  });
}
