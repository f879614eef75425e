/*
 * Converts an organization between its stored shape and the nested values that the company form
 * edits, and builds the schema for those values. The values made on loading serve twice: as the
 * form's starting point and as the baseline that the schema lets pass. After editing, the way back
 * flattens the groups and restores the stored field names.
 */
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import type { PhoneLibrary } from "@/foundation/validation/phone-validation";
import type { OrganizationChanges } from "@/services/accounts/organizations/organizations.instance";
import type { Organization } from "@/services/accounts/organizations/organizations.types";
import { PLACEHOLDER_WEBSITE_PATTERN } from "@/services/websites/website-patterns";

export const INDUSTRIES = [
  "Automotive",
  "Education",
  "Entertainment",
  "Finance and insurance",
  "Food and beverage",
  "Government",
  "Health and wellness",
  "Home and garden",
  "Hospitality and travel",
  "Legal services",
  "Logistics",
  "Manufacturing",
  "Marketing and advertising",
  "Nonprofit",
  "Real estate",
  "Retail and e-commerce",
  "Software and IT",
  "Telecommunications",
  "Other",
];
export const COMPANY_SIZES = ["1", "2-9", "10-49", "50-99", "100-499", "500-999", "1000+"];
export const AUDIENCES = ["Businesses (B2B)", "Consumers (B2C)", "Employees"];

/**
 * FIXED_LINE_OR_MOBILE has to be accepted because in some countries, such as the United States,
 * the number alone doesn't tell the two apart.
 */
const MOBILE_TYPES = ["MOBILE", "FIXED_LINE_OR_MOBILE", "TOLL_FREE"];

/**
 * Missing fields become "" or [], so that inputs stay controlled and the schema's string checks
 * don't meet undefined.
 */
export function toCompanyValues({ name = "", company = {} }: Organization) {
  const { industry = "", company_size = "", audience = [], website = "", phone = "" } = company;
  const { street = "", city = "", state = "", zipcode = "", country = "" } = company;
  const { facebook = "", twitter = "", linkedin = "", instagram = "" } = company;
  return {
    about: { name, industry, companySize: company_size, audience, website, phone: { number: phone } },
    // The sign-up stores the country's code, and this form its name.
    address: { street, city, state, zipcode, country: getRegionNameOrCode(country) },
    socialMediaLinks: { facebook, twitter, linkedin, instagram },
  };
}
export type CompanyValues = ReturnType<typeof toCompanyValues>;

/** What is stored already passes, so that a value from another application can't block saving the others. */
export function createCompanySchema({ about, socialMediaLinks: links }: CompanyValues, phones: PhoneLibrary) {
  const text = z.string().trim();
  // Accepts a blank, the stored value, or whatever isValid allows. The value is already trimmed at
  // this point, so the stored one is trimmed too: a stored " n/a " arrives as "n/a" and still
  // passes.
  const optional = (stored: string, isValid: (value: string) => boolean, message: string) =>
    text.refine((value) => value === "" || value === stored.trim() || isValid(value), message);
  const link = (stored: string) => optional(stored, (url) => WEBSITE_PATTERN.test(url), "Enter a valid link.");
  const isOwnWebsite = (url: string) => WEBSITE_PATTERN.test(url) && !PLACEHOLDER_WEBSITE_PATTERN.test(url);
  // Text that can't be parsed and a number of unknown type both end up as "", which isn't in the
  // list, so they are refused.
  const isMobile = (number: string) =>
    MOBILE_TYPES.includes(phones.parsePhoneNumberFromString(number)?.getType() ?? "");
  // Industry, size and audience aren't compared with the lists above, so a stored value outside
  // them passes.
  return z.object({
    about: z.object({
      name: requiredText("Enter your organization's name."),
      industry: text,
      companySize: text,
      audience: z.array(z.string()),
      website: optional(about.website, isOwnWebsite, "Enter the address of your own website."),
      phone: z.object({ number: optional(about.phone.number, isMobile, "Enter a valid mobile phone number.") }),
    }),
    address: z.object({ street: text, city: text, state: text, zipcode: text, country: text }),
    socialMediaLinks: z.object({
      facebook: link(links.facebook),
      twitter: link(links.twitter),
      linkedin: link(links.linkedin),
      instagram: link(links.instagram),
    }),
  });
}

/**
 * Industry, audience and website keep their names and travel in the rest object. Size and phone
 * are taken out first because their stored form differs: { number: "x" } becomes "x". A cleared
 * field is sent as "", not left out.
 */
export function toOrganization({ about, address, socialMediaLinks }: CompanyValues): OrganizationChanges {
  const { name, companySize, phone, ...details } = about;
  return {
    name,
    company: { ...details, ...address, ...socialMediaLinks, company_size: companySize, phone: phone.number },
  };
}
