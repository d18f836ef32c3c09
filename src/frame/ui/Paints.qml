pragma Singleton
import QtQuick

// The colours that the screens and the pictures share: assets/drawing/brush.py reads them here. Each paint has a light
// edge, a face, a shade and a lower lip.
QtObject {
    readonly property color ink: "#1b1140"

    readonly property var enamel: ({
        turquoise: ["#a5fbea", "#2fd3c4", "#0c9ea3", "#065c70"],
        lapis: ["#a9c4ff", "#4d7dfb", "#2450d6", "#152a86"],
        ruby: ["#ff9ca0", "#d82a48", "#a8143c", "#620a30"],
        emerald: ["#d8ffe0", "#5fe0a0", "#22b884", "#0a5f50"],
        gold: ["#fff1a6", "#ffc93f", "#f39a1e", "#a8570c"],
        saffron: ["#fff0a0", "#ffc52e", "#f59410", "#a4520a"],
        violet: ["#dcc2ff", "#a070f5", "#7140d2", "#3d1f86"],
        ivory: ["#ffffff", "#fffaf0", "#fbeccb", "#c9a66c"],
        night: ["#5a74e0", "#2f45b4", "#1f2f8e", "#0c1450"],
        steel: ["#c9d2f5", "#9aa7d8", "#7d8bc4", "#4a568f"]
    })

    // What only pictures are painted with. A drawn thing is modelled more strongly than a button, so it has some of the
    // paints above in tones of its own.
    readonly property var drawn: ({
        garnet: ["#ffc0dc", "#fb5c9c", "#d42079", "#7b0c53"],
        wood: ["#e8a566", "#b76832", "#824120", "#431e10"],
        ivory: ["#ffffff", "#fff6e0", "#f0dcb2", "#bd9a62"],
        night: ["#4b5fc4", "#2a3a9a", "#1b2673", "#0c1244"],
        steel: ["#dfe6ff", "#a7b4e6", "#7382c4", "#3f4a8c"]
    })
}
