/*
 * Accepts a workspace and a size and leaves both untouched.
 */
import type { Workspace } from "../workspace.types";
import type { SampleSize } from "./sample-workspace";

export function addConversations(_workspace: Workspace, _size: SampleSize): void {}
