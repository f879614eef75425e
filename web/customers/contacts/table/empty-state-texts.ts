/*
 * Holds the titles and descriptions of the empty contacts table, as one table of texts per
 * situation with one entry per segment. ContactsEmptyState chooses the table from the widget's
 * status and the presence of contacts or visitors, then the entry by segment id. It spreads that
 * entry into the empty state's props, so the property names must match those props.
 */
import { ContactSegmentId as Id } from "../../segments/customer-segment";

/**
 * Keying by the whole enum makes a forgotten segment a type error: a new segment id needs an entry
 * in all three tables.
 */
type Texts = Record<Id, { title: string; description: string }>;

const WIDGET = "Adding the website widget lets you collect details of people who interact with you.";
const CHANNELS = "Multiple channels let you reach more people and gather their contact details.";
/**
 * An open-ended sentence. Each entry adds the object and the full stop, as in "turn them into a
 * lead."
 */
const REACH_OUT = "Reach out to collect their email or phone number and turn them into";
/**
 * Shared by two situations, nobody having come yet and only this segment being empty, so an edit
 * here changes both.
 */
const NO_QUALIFIED_LEADS = {
  title: "No qualified leads yet",
  description:
    "When visitors share their contact details and meet your qualification criteria, they'll appear here automatically.",
};

/** The website widget isn't installed. */
export const SETUP_TEXTS: Texts = {
  [Id.All]: { title: "Start building your contact list", description: WIDGET },
  [Id.Last30Days]: { title: "See who interacted with you recently", description: WIDGET },
  [Id.Leads]: { title: "Collect emails or phone numbers from visitors", description: WIDGET },
  [Id.QualifiedLeads]: {
    title: "Build better customer profiles",
    description:
      "Install the website widget to collect customer details you can use to qualify leads and keep customer context up to date.",
  },
  [Id.Vip]: { title: "Keep your most important customers in one place", description: WIDGET },
};

/** There are visitors or contacts, but none in this segment. */
export const NO_CONTACTS_TEXTS: Texts = {
  [Id.All]: { title: "No contacts yet", description: `${REACH_OUT} contacts.` },
  [Id.Leads]: { title: "No leads yet", description: `${REACH_OUT} a lead.` },
  [Id.Last30Days]: { title: "No active contacts in the last 30 days", description: `${REACH_OUT} a contact.` },
  [Id.QualifiedLeads]: NO_QUALIFIED_LEADS,
  [Id.Vip]: {
    title: "No VIP contacts yet",
    description: "Add a contact to VIP to keep your most important customers together.",
  },
};

/** The widget is installed and has brought nobody. */
export const MORE_CHANNELS_TEXTS: Texts = {
  [Id.All]: { title: "Expand your contact list with more channels", description: CHANNELS },
  [Id.Leads]: { title: "Collect more emails and phone numbers", description: CHANNELS },
  [Id.Last30Days]: { title: "See who reached out recently across all channels", description: CHANNELS },
  [Id.QualifiedLeads]: NO_QUALIFIED_LEADS,
  [Id.Vip]: { title: "Find your VIP customers across every channel", description: CHANNELS },
};
