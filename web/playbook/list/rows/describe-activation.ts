/*
 * Derives the switch's text from the first reason that applies, and its lock from all blocking
 * reasons together.
 */
import { type PlaybookSkill, PlaybookSkillKind } from "../../playbook-skill";

/** What the activation switch of a skill does, or why it can't be used. */
export function describeActivation(skill: PlaybookSkill, isAllowed: boolean): { text: string; isDisabled: boolean } {
  const { kind, isActive, isDraft, isPureDraft, isOwnerRemoved, needsSetup } = skill;
  function getText(): string {
    if (isOwnerRemoved) return "Deactivated because the skill owner was removed from the workspace";
    // Stands before the permission checks, so this text doesn't depend on isAllowed.
    if (needsSetup && isDraft) return "Publish the draft to activate this skill";
    if (!isAllowed && kind === PlaybookSkillKind.CustomSkill) return "Only admins can manage AI Agent skills.";
    if (!isAllowed) return "Only the skill owner can change its status.";
    if (isPureDraft) return "Publish the draft to activate this skill";
    if (needsSetup) return "Finish the setup to activate this skill";
    return isActive ? "Deactivate skill" : "Activate skill";
  }
  // Uses isPureDraft rather than isDraft: a published skill with a pending edit stays switchable.
  // A new blocking reason needs a condition here as well as a text above.
  return { text: getText(), isDisabled: isPureDraft || !isAllowed || needsSetup || isOwnerRemoved };
}
