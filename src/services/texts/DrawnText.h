#pragma once

#include <QString>

// What Qt is given to draw a text of the game.
//
// In texts that run from the right the game puts the parts of a number in drawing order: seconds, minutes,
// hours; decimals before the point. Marks around the separators make Qt draw these parts from the right too.
namespace DrawnText {

// Words with Latin letters (names, versions, addresses) keep their digits, and so do tags and the places of a
// format.
QString WithPersianDigits(const QString& text);
QString WithLatinDigits(const QString& text);  // what the player typed, for a server

// The letters of a text decide from which side it runs; where both kinds stand, or none, the language does.
QString Plain(const QString& text, const QString& language);

// The game's own tags: <color=red> ... </color>, and <size=...>, which has no effect.
bool HasTags(const QString& text);
QString WithoutTags(QString text);
QString Styled(const QString& text);  // for Text.StyledText

// Hides a player's text from marks and tags: it is drawn as it was written. Of the marks on a letter two
// stay, as a doubled letter with its vowel has: more would be a line up the whole screen.
QString AsWritten(QString text);

}  // namespace DrawnText
