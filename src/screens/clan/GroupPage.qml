import QtQuick
import Ludo

Item {
    required property GroupPage screen

    EmptyNote { text: Theme.text("General", "coming_soon") }
}
