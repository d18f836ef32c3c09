#pragma once

// Pictures, sounds, texts, records and fonts stand below :/ once the file that lies beside the program is
// registered.
void RegisterAssets();
