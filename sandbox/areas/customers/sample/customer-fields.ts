/*
 * Defines the customer fields and segments that a workspace starts with and fills the fields in
 * for the sample customers. Fields are tied together by ids made from fixed texts, so definitions,
 * segment rules and stored values agree without passing ids around. The values depend only on a
 * customer's position among those with an e-mail address, so they come out alike as long as that
 * order does.
 */
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { CONTACT_REQUIREMENT } from "@/services/customer-data/segments/segment-tree";
import type { SegmentDefinition } from "@/services/customer-data/segments.types";
import { idFrom } from "../../../core/ids";
import { daysAgo, type Workspace } from "../../../core/workspace";

/**
 * The id hangs on this text and not on the displayed name: "Light" is shown as "Light at home".
 * Changing the text cuts stored values off from their definition.
 */
const fieldId = (name: string) => idFrom(`customer field ${name}`);

export const COMPANY = fieldId("Company");
export const PLANTS_NEEDED = fieldId("Plants needed");

/** What the shop notes about its customers. */
export const createCustomerFields = (): CustomerPropertyDefinition[] => [
  { id: COMPANY, name: "Company", description: "For orders of 25 pieces and more.", type: "string" },
  {
    id: fieldId("Light"),
    name: "Light at home",
    type: "string",
    type_configuration: { allowed_values: ["Bright", "Half shade", "Dark"] },
  },
  { id: fieldId("Newsletter"), name: "Newsletter", type: "bool" },
  { id: PLANTS_NEEDED, name: "Plants needed", description: "How many plants they plan to order.", type: "number" },
  { id: fieldId("Next delivery"), name: "Next delivery", type: "timestamp" },
  { id: fieldId("Notes"), name: "Notes", description: "Pets, allergies, access to the building.", type: "text" },
];

/**
 * A function and not a constant, because updating a segment changes the object in place and would
 * otherwise reach every workspace that shares it.
 */
export const createLeadSegment = (): SegmentDefinition => ({
  segment_id: 1,
  segment_type: "lead",
  definition: CONTACT_REQUIREMENT,
});

export const createSegments = (): SegmentDefinition[] => [
  createLeadSegment(),
  {
    segment_id: 2,
    segment_type: "qualified_lead",
    definition: {
      type: "and",
      nodes: [
        CONTACT_REQUIREMENT,
        { type: "customer_property_set", customer_property_id: COMPANY },
        { type: "customer_property_set", customer_property_id: PLANTS_NEEDED },
      ],
    },
    updated_at: daysAgo(120),
  },
];

const COMPANIES = ["Fjord Studio", "Café Verde", "Harbor Dental", "Lumen Coworking", "Hotel Linden"];
const NOTES = ["Has two cats, so nothing toxic.", "Fourth floor without a lift. Ring twice."];

/** Fills in the fields of most customers who can be reached. About a quarter of them come out qualified. */
export function fillCustomerFields({ customers }: Workspace): void {
  const reachable = [...customers.values()].filter(({ email }) => email);
  for (const [at, customer] of reachable.entries()) {
    // Positions 2, 5, 8 and so on keep no fields at all.
    if (at % 3 === 2) continue;
    // Of every twelve positions, 0, 4 and 6 get both a company and a number of plants, which makes
    // the quarter that qualifies. Position 4 gets "Hotel Linden", 25 + 4 * 15 = 85 plants and a
    // delivery in seven days, as a negative daysAgo lies ahead. An index beyond its list gives
    // undefined, which leaves that field empty.
    const values = {
      [COMPANY]: at % 2 === 0 ? COMPANIES[at % COMPANIES.length] : undefined,
      [PLANTS_NEEDED]: at % 6 === 0 || at % 12 === 4 ? 25 + (at % 7) * 15 : undefined,
      [fieldId("Light")]: ["Bright", "Half shade", "Dark"][at % 4],
      [fieldId("Newsletter")]: at % 5 !== 0,
      [fieldId("Next delivery")]: at % 4 === 0 ? daysAgo(-3 - (at % 20)).slice(0, 10) : undefined,
      [fieldId("Notes")]: NOTES[at % 5],
    };
    // A segment rule asks only whether a field has an entry, so an entry around undefined would
    // count as filled in. The check is against undefined alone to keep a newsletter answer of
    // false.
    const filled = Object.entries(values).filter(([, value]) => value !== undefined);
    customer.customer_properties = Object.fromEntries(filled.map(([id, value]) => [id, { value }]));
  }
}
