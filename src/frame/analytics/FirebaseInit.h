#pragma once

// Named events are lost until the service that takes them is up.
struct FirebaseInit {
  static inline bool isInitialized = false;
};
