import { singleton } from "../config/singleton";
import { AppEvent, type AppEventPayloads } from "./app-events";
import { createEmitter, type Emitter } from "./emitter";

export { AppEvent };

/** Events between otherwise unrelated parts of the page. Past events aren't replayed. */
export type EventBus = Omit<Emitter<AppEventPayloads>, "clear">;

export const createEventBus = (): EventBus => createEmitter<AppEventPayloads>();

export const eventBus = singleton(createEventBus);
