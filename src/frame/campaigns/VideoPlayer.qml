import QtMultimedia
import QtQuick

// Plays as soon as it has something to play.
VideoOutput {
    id: root

    property url source

    MediaPlayer {
        source: root.source
        videoOutput: root
        audioOutput: AudioOutput {}
        onSourceChanged: play()
    }
}
