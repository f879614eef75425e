/*
 * Holds the wording of the invite step for each set-up flow. The Record type demands an entry for
 * every flow key, so a key added to SetupFlow fails to compile until it has texts here.
 */
import type { SetupFlow } from "../../flow/setup-flow.types";

interface InviteTexts {
  title: string;
  description: string;
  primaryLabel: string;
  secondaryLabel: string;
  placeholder: string;
}

const OWNER: InviteTexts = {
  title: "Invite your teammates",
  description: "Answer customers together. They'll get an email with a link to join your workspace.",
  primaryLabel: "Send invitations",
  secondaryLabel: "Skip for now",
  placeholder: "anna@example.com, ben@example.com",
};

/**
 * In owner_legacy the spread must come first, or OWNER's title and description would replace the
 * flow's own.
 */
export const INVITE_TEXTS: Record<SetupFlow["flowKey"], InviteTexts> = {
  owner: OWNER,
  owner_legacy: {
    ...OWNER,
    title: "Bring your team along",
    description: "Invite the people you already answer customers with. They'll get an email with a link to join.",
  },
  admin: OWNER,
};
