import QtQuick
import Ludo

Item {
    required property PlayerHasNoGroupSection screen

    EmptyNote { text: Theme.text("General", "coming_soon") }
}
