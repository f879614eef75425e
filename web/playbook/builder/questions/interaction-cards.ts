import type { ComponentType } from "react";
import { InteractionKind } from "@/services/skill-builder/skill-builder.types";
import type { InteractionEntry } from "../conversation/chat-entry";
import { ConfigureTask } from "../http-task/ConfigureTask";

export interface InteractionCardProps {
  entry: InteractionEntry;
  /** It waits for an answer. */
  isActive: boolean;
}

/**
 * The cards that answer a question inside the builder's bubble, by the kind of question. They answer through
 * `useBuilderActions`. A card with a heavy library of its own is loaded lazily here.
 */
export const INTERACTION_CARDS: Partial<Record<InteractionKind, ComponentType<InteractionCardProps>>> = {
  [InteractionKind.ConfigureTask]: ConfigureTask,
};
