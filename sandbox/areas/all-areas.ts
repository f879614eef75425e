import type { Endpoint } from "../core/endpoint";
import type { AreaState } from "../core/workspace";

// Areas are found by their file names, so adding one changes nothing outside its folder.
const stateModules = import.meta.glob<{ state: AreaState<object> }>("./**/*.state.ts", { eager: true });
const endpointModules = import.meta.glob<{ endpoints: Endpoint[] }>("./**/*.endpoints.ts", { eager: true });

export const AREA_STATES = Object.values(stateModules).map(({ state }) => state);
export const ENDPOINTS = Object.values(endpointModules).flatMap(({ endpoints }) => endpoints);
