/** Tracks which conversations auto-expanded a card, and which triggers the agent has seen. */
export interface AutoExpansionState {
  /**
   * Only grows: recordTriggers appends and nothing takes a conversation out, so its length counts
   * towards MOST_EXPANDED for good.
   */
  expandedConversations: string[];
  /** Trigger ids by conversation, least recently used first. */
  seenTriggers: Record<string, string[]>;
}

const MOST_EXPANDED = 5;
const MOST_REMEMBERED = 50;

const NO_AUTO_EXPANSION: AutoExpansionState = { expandedConversations: [], seenTriggers: {} };

function touchSeenTriggers(
  seenTriggers: AutoExpansionState["seenTriggers"],
  conversation: string,
  triggers: string[],
): AutoExpansionState["seenTriggers"] {
  const existing = seenTriggers[conversation];
  // Order doesn't matter: ["a", "b"] matches ["b", "a"], and the stored array is then kept.
  const isSame = existing?.length === triggers.length && existing.every((trigger) => triggers.includes(trigger));
  const entries = Object.entries(seenTriggers);
  // Callers compare by reference, so the same object coming back means that nothing has changed.
  if (isSame && entries.at(-1)?.[0] === conversation) return seenTriggers;
  const others = entries.filter(([key]) => key !== conversation);
  // The touched conversation goes last and the slice drops from the front: with 50 remembered, a
  // new one pushes out the least recently used.
  return Object.fromEntries([...others, [conversation, isSame ? existing : triggers] as const].slice(-MOST_REMEMBERED));
}

/** Records a conversation's triggers, and expands the card if any are new since the last view. */
export function recordTriggers(
  state: AutoExpansionState = NO_AUTO_EXPANSION,
  conversation: string,
  triggers: string[],
  opensOnFirstView = false,
): AutoExpansionState {
  // On a first view the current triggers count as seen, so nothing expands. With opensOnFirstView
  // none does, so a single trigger is enough.
  const seen = state.seenTriggers[conversation] ?? (opensOnFirstView ? [] : triggers);
  const expandsNow =
    triggers.some((trigger) => !seen.includes(trigger)) &&
    !state.expandedConversations.includes(conversation) &&
    state.expandedConversations.length < MOST_EXPANDED;
  // Stores what was seen before, not the new triggers. They stay unseen, and the card expanded,
  // until markTriggersSeen adds them.
  const seenTriggers = touchSeenTriggers(state.seenTriggers, conversation, seen);
  if (!expandsNow && seenTriggers === state.seenTriggers) return state;
  return {
    expandedConversations: expandsNow ? [...state.expandedConversations, conversation] : state.expandedConversations,
    seenTriggers,
  };
}

export function markTriggersSeen(
  state: AutoExpansionState = NO_AUTO_EXPANSION,
  conversation: string,
  triggers: string[],
): AutoExpansionState {
  const seen = [...new Set([...(state.seenTriggers[conversation] ?? []), ...triggers])];
  const seenTriggers = touchSeenTriggers(state.seenTriggers, conversation, seen);
  return seenTriggers === state.seenTriggers ? state : { ...state, seenTriggers };
}

/** Whether the card is auto-expanded for this conversation. */
export function hasUnseenTrigger(
  state: AutoExpansionState = NO_AUTO_EXPANSION,
  conversation: string,
  triggers: string[],
): boolean {
  // Without a record, everything counts as seen, so a forgotten conversation isn't shown as
  // expanded.
  const seen = state.seenTriggers[conversation] ?? triggers;
  return state.expandedConversations.includes(conversation) && triggers.some((trigger) => !seen.includes(trigger));
}
