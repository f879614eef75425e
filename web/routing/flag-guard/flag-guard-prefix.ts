/** Starts the id of a route that an environment flag guards; the flag's key follows. */
export const FLAG_GUARD_PREFIX = "flag-guard:";
