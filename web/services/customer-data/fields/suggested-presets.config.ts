/*
 * Holds ready-made field definitions in the form that creating a field takes. `satisfies` checks
 * each preset against that type and still keeps the exact preset keys for callers.
 */
import type { NewCustomerPropertyDefinition } from "../customer-properties.types";

/**
 * The bands meet without overlap: 50 belongs to `11-50` and 51 to `51-200`. As allowed values of a
 * string field, they make `getFieldTypeKey` return `single_choice`.
 */
const COMPANY_SIZE_BANDS = ["1-10", "11-50", "51-200", "201-500", "501+"];

/**
 * In alphabetical order, with `Other` in its place among the rest.
 */
export const INDUSTRIES = [
  "Automotive",
  "Consulting",
  "E-commerce",
  "Education",
  "Financial services",
  "Healthcare",
  "Manufacturing",
  "Marketing & Advertising",
  "Media & Entertainment",
  "Other",
  "Retail",
  "Software / SaaS",
];

/** Fields that a workspace can add with one click. */
export const FIELD_PRESETS = {
  companyName: { name: "Company name", type: "string", description: "Company the customer represents." },
  companySize: {
    name: "Company size",
    type: "string",
    type_configuration: { allowed_values: COMPANY_SIZE_BANDS },
    description: "Number of employees. Useful for segmenting and qualifying leads.",
  },
  companyWebsite: { name: "Company website", type: "link", description: "The customer's company website." },
  budget: {
    name: "Budget",
    type: "number",
    description: "Budget the customer has available. Useful for qualifying the opportunity.",
  },
  industry: {
    name: "Industry",
    type: "string",
    type_configuration: { allowed_values: INDUSTRIES },
    description: "Industry the customer's company operates in.",
  },
} satisfies Record<string, NewCustomerPropertyDefinition>;
