/*
 * Turns the options picked for a question into a single call that resolves the interaction, with
 * the values as the answer and the joined labels as the user's text.
 */
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import type { InteractionEntry } from "../conversation/chat-entry";
import { useBuilderActions } from "../conversation/SkillBuilderActionsProvider";

/** Returns a function that answers the question with the chosen options. */
export function useAnswer({ interactionId, inputKind }: InteractionEntry) {
  const { resolveInteraction } = useBuilderActions();
  return (chosen: readonly BuilderOption[]): void => {
    const [first] = chosen;
    // An empty choice leaves the question open, as `first` is undefined then.
    if (first?.value === undefined) return;
    // Two options A and B give an "array" question both values and any other kind only the first,
    // while the text reads "A, B" either way.
    resolveInteraction({
      interactionId,
      value: inputKind === "array" ? chosen.map(({ value }) => value) : first.value,
      userText: chosen.map(({ label }) => label).join(", "),
    });
  };
}
