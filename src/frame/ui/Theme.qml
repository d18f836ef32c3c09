pragma Singleton
import QtQuick
import Ludo

// Every colour, size, font and duration of the game, named by its role.
QtObject {
    id: root

    readonly property string language: Localization.language
    readonly property bool rightToLeft: language !== "en"

    // Night surrounds; ivory is lit by the lamp, and is what the player acts on.
    readonly property color ink: Paints.ink
    readonly property color night: "#0f1a62"
    readonly property color nightRaised: "#22349a"
    readonly property color ivory: "#fff3da"
    readonly property color ivoryRaised: "#fffcf3"
    readonly property color ivoryLip: "#dcbb84"
    readonly property color dim: "#c2050726"

    readonly property color textOnNight: "#fff6e0"
    readonly property color textOnNightSoft: "#b4c3ff"
    readonly property color textOnIvory: "#2a1d56"
    readonly property color textOnIvorySoft: "#7b6488"
    readonly property color textEarned: "#ffd65c"

    readonly property var enamel: Paints.enamel
    // Made once for all that wear it.
    readonly property var faces: ({})
    readonly property Component newFace: Component {
        Gradient {
            property var tones

            GradientStop { position: 0; color: tones[0] }
            GradientStop { position: 0.07; color: tones[1] }
            GradientStop { position: 1; color: tones[2] }
        }
    }
    readonly property var seats: ["ruby", "emerald", "saffron", "lapis"]
    readonly property var seatNiches: ["ruby", "emerald", "gold", "lapis"]
    readonly property var rarity: ["lapis", "turquoise", "violet", "gold"]  // Standard to Legendary

    // Sizes, on a grid of 8.
    readonly property int gap: 16
    readonly property int margin: 24
    readonly property int contour: 4
    readonly property int lip: 10
    readonly property int radiusSmall: 20
    readonly property int radius: 28
    readonly property int radiusLarge: 40

    readonly property int textSmall: 26
    readonly property int textBody: 32
    readonly property int textButton: 38
    readonly property int textTitle: 48

    // Titles are square Kufi, as on the tiles. Everything with digits is set in the text face: its digits are clearer.
    readonly property string titleFont: rightToLeft ? kufi.name : lemonada.name
    readonly property string textFont: rightToLeft ? arabic.name : latin.name
    readonly property FontLoader kufi: FontLoader { source: "qrc:/fonts/NotoKufiArabic-Bold.ttf" }
    readonly property FontLoader lemonada: FontLoader { source: "qrc:/fonts/Lemonada-Bold.otf" }
    readonly property FontLoader arabic: FontLoader { source: "qrc:/fonts/NotoSansArabic-Bold.ttf" }
    readonly property FontLoader arabicReading: FontLoader { source: "qrc:/fonts/NotoSansArabic-Regular.ttf" }
    readonly property FontLoader latin: FontLoader { source: "qrc:/fonts/NotoSansDisplay-Bold.ttf" }

    // The window sets these, so that pictures are drawn as large as they are seen.
    property real sharpness: 1  // device pixels per design unit
    property real stageHeight: 1920

    readonly property int pressTime: 70
    readonly property int moveTime: 180
    readonly property int popupTime: 260

    function face(paint: string): Gradient {
        return faces[paint] ?? (faces[paint] = newFace.createObject(root, { tones: enamel[paint] }))
    }

    function picture(name: string): url {
        return "qrc:/assets/pictures/look/" + name + ".svg"
    }

    function number(value: real): string {
        return `${value}`  // GameText writes it in the digits of the language
    }

    // A word in the tone of the enamel that a text's tag names. Red needs its lightest on night, green its darkest on
    // ivory.
    function wordColor(name: string, onNight: bool): string {
        const tones = { red: enamel.ruby, "#EE8187": enamel.ruby, green: enamel.emerald, blue: enamel.lapis,
                        yellow: enamel.saffron, "#FBC71F": enamel.saffron }[name]
        if (!tones) return name
        return onNight ? tones[tones === enamel.ruby ? 0 : 1] : tones[tones === enamel.emerald ? 3 : 2]
    }

    // The screens' own labels.
    function words(key: string): string {
        return text("Screens", key)
    }

    function text(table: string, key: string): string {
        return Localization.Find(table, key, language)
    }
}
