import type { Backend } from "../../core/backend";
import { watchChatTimeouts } from "../chats/timeouts";
import { watchSchedules } from "../workflows/run-scheduled-skills";
import { watchWorkingHours } from "./availability";

/** Does what a business's service does as time passes, until the next reset. */
export function watchClock(backend: Backend): void {
  watchChatTimeouts(backend);
  watchWorkingHours(backend);
  watchSchedules(backend);
}
