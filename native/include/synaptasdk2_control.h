#pragma once

/* Steers the simulated sensors behind synaptasdk2.h. Every function may be called at any time, from any thread. */

#include "synaptasdk2.h"

#ifdef __cplusplus
namespace synaptasdk2 {
extern "C" {
#endif

/* Carries out one line of words and numbers; 0 when it is not understood, and then nothing has changed.
 *
 *   relax 0..1, focus 0..1, tension 0..1   what the simulated user does; ends the script for this value
 *   script                                 back to the script: a user who slowly gets better at it
 *   live -1..1                             a user who drifts like anybody, and slowly grows calmer (1) or more tense
 *                                          (-1) while they try; ends relax, focus and tension
 *   contact ELECTRODE 0/1                  O1, Fp2, Cz ... of the head, body for the body sensor, all
 *   resist ELECTRODE OHM                   what a headband's electrode that touches measures, until its next contact
 *   battery 0..100                         charge in percent; drains on from there
 *   range 0/1                              0: every sensor is out of reach, connected ones are lost
 *   fail N                                 the next N attempts to connect fail
 *   pairing 0/1                            1: every sensor asks to be paired with the phone before it connects
 *   blink, burst, jolt                     an artifact now: eyes, muscles, a knock at the electrodes
 *   seed N                                 the noise; streams that start afterwards repeat exactly
 *   devices FAMILY[:MODEL] ...             the sensors that exist, by the number of their family; may be empty;
 *                                          1:4 has a stimulator, 0 is the photo-stimulator of a clinical amplifier
 *   reset                                  everything as at the start
 *
 * relax, focus, tension, battery and range take a step as well: "relax +0.1". */
SDK_API uint8_t steerSimulation(const char* line);

/* What the simulated user does right now, for a display: relax, focus, tension, battery, range, and connected,
 * which is 1 while a sensor is. Not a number for any other name. */
SDK_API double readSimulation(const char* name);

/* The time that the simulation lives in. */
typedef struct SimulationClock {
    void* user;
    /* Nanoseconds since any fixed moment; never runs backwards. */
    int64_t (*now)(void* user);
    /* Blocks until now() has reached `time`, or less long. Called from several threads. */
    void (*waitUntil)(void* user, int64_t time);
} SimulationClock;

/* Replaces the clock; null brings back the system's. Fails while a scanner or sensor exists. Once it has returned, the
 * former clock is not used any more, so its waits must end before long. */
SDK_API uint8_t setSimulationClock(const SimulationClock* clock);

#ifdef __cplusplus
}
}
#endif
