import { isEqual } from "es-toolkit";
import { useEffect, useRef } from "react";
import { applyChanges } from "@/stores/apply-changes";

/** Each member's setting in a team, by the member's id. */
type Members<Setting> = Record<string, Setting>;

/**
 * Repeats the user's additions, removals and changes on the team's current members. A save replaces the whole list,
 * so sending the form's own copy would undo what a colleague has changed since.
 */
export function mergeMembers<Setting>(saved: Members<Setting>, edited: Members<Setting>, current: Members<Setting>) {
  return applyChanges(saved, edited, current, 1) as Members<Setting>;
}

/** Takes a colleague's changes into an edited member list, so that it differs from `saved` by the user's edits alone. */
export function useFollowSavedMembers<Setting>(
  saved: Members<Setting>,
  { value, onChange }: { value: Members<Setting>; onChange: (members: Members<Setting>) => void },
): void {
  const previous = useRef(saved);
  useEffect(() => {
    const before = previous.current;
    previous.current = saved;
    if (!isEqual(before, saved)) onChange(mergeMembers(before, value, saved));
  });
}
