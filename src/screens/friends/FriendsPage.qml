import QtQuick
import Ludo

Item {
    required property FriendsPage screen

    EmptyNote { text: Theme.text("General", "coming_soon") }
}
