import QtQuick
import Ludo

Item {
    required property ShopPage screen

    EmptyNote { text: Theme.text("General", "coming_soon") }
}
