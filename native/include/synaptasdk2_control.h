#pragma once

/* Controls the simulated sensors behind synaptasdk2.h. All functions can be called at any time, from any thread. */

#include "synaptasdk2.h"

#ifdef __cplusplus
namespace synaptasdk2 {
extern "C" {
#endif

/* Runs a command. If it is invalid, returns 0 and changes nothing.
 *
 *   relax 0..1, focus 0..1, tension 0..1   set the activity of the simulated user; the script no longer changes it
 *   script                                 returns to the script: a user who slowly improves
 *   live -1..1                             simulates a user whose mood drifts, and who slowly grows calmer (1) or more
 *                                          tense (-1) by effort; replaces relax, focus and tension
 *   steady                                 simulates a user whose mood stays halfway between calm and tense
 *   contact ELECTRODE 0/1                  sets the contact of O1, Fp2, Cz ..., of "body" (the body sensor) or of "all"
 *   resist ELECTRODE OHM                   sets the resistance of a headband's electrode until its next contact command
 *   battery 0..100                         sets the charge in percent, which never falls by itself
 *   range 0/1                              0 moves all sensors out of range, so connected ones are lost
 *   stall                                  makes the connected sensor stop sending, until it is told to start again
 *   fail N                                 makes the next N attempts to connect fail
 *   pairing 0/1                            1 makes found sensors report that they must be paired; they connect anyway
 *   blink, burst, jolt                     adds an artifact now: of the eyes, of muscles, or a knock on the electrodes
 *   seed N                                 seeds the noise, so that streams started afterwards can be repeated exactly
 *   devices FAMILY[:MODEL] ...             sets which sensors exist, by the numbers of their families; may be empty;
 *                                          1:4 has a stimulator, 0 is the photo-stimulator of a clinical amplifier
 *   reset                                  restores the initial state; sensors that a scanner lists, or that have a
 *                                          handle, keep their charge and settings
 *
 * relax, focus, tension, battery and range also accept a step, such as "relax +0.1". */
SDK_API uint8_t runSimulationCommand(const char* line);

/* Returns a current value of the simulation. Names are relax, focus, tension, battery, range, pairing and connected,
 * which is 1 while a sensor is connected. Returns NaN if the name is unknown. */
SDK_API double readSimulation(const char* name);

/* The clock of the simulation. */
typedef struct SimulationClock {
    void* user;
    /* Returns the time in nanoseconds since any fixed moment. The time must never go backwards. */
    int64_t (*now)(void* user);
    /* Blocks until now() returns at least `time`, but may return earlier. Called from several threads. */
    void (*waitUntil)(void* user, int64_t time);
} SimulationClock;

/* Replaces the clock. Null restores the system's clock. Returns 0 if a scanner or sensor exists. Waits until the old
 * clock is no longer used, so its waitUntil() must return soon. */
SDK_API uint8_t setSimulationClock(const SimulationClock* clock);

#ifdef __cplusplus
}
}
#endif
