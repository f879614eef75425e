import { singleton } from "../config/singleton";
import { AppEvent, type AppEventPayloads } from "./app-events";
import { createEmitter, type Emitter } from "./emitter";

export { AppEvent };

/** Signals between parts of the page that don't know each other. Keeps no history. */
export type EventBus = Omit<Emitter<AppEventPayloads>, "clear">;

export const createEventBus = (): EventBus => createEmitter<AppEventPayloads>();

export const eventBus = singleton(createEventBus);
