/**
 * Supplies the ready-made ideas that the banner offers as buttons, each pairing a short label with
 * the full prompt it puts in the box.
 */
interface SkillIdea {
  /**
   * Serves as React key and as source_id in analytics, so it has to be unique.
   */
  id: string;
  label: string;
  prompt: string;
}

export const SKILL_IDEAS: SkillIdea[] = [
  {
    id: "late-parcel",
    label: "Apologize for late parcels",
    prompt: "When a ticket is about a late parcel, apologize to the customer and tag the ticket.",
  },
  {
    id: "complaint",
    label: "Escalate complaints",
    prompt: "Set complaints to urgent, summarize the ticket and assign it to the right team.",
  },
  {
    id: "refund",
    label: "Confirm refunds",
    prompt: "Write to the customer that their refund is on its way, then solve the ticket.",
  },
];
