/*
 * Defines the business profile form from its empty values to the request that is sent. The field
 * list yields the schema and the defaults; the schema trims the texts, then superRefine gathers
 * one message per field from the check functions. Values that pass go to toBrandPayload, which
 * builds one of two shapes depending on `formKind`. The check functions and the payload use the
 * same conditions, so what is sent has been checked.
 */
import { mapValues } from "es-toolkit";
import { z } from "zod";
import type { SmsBrandPayload } from "@/services/sms/registration/registration.types";
import type { SmsRegistrationContext } from "@/services/sms/registration/sms-registration-context";
import { SmsNumberType } from "@/services/sms/sms.types";
import {
  checkEmail,
  checkOption,
  checkPhone,
  checkText,
  checkUrl,
  compactPhone,
  type FieldMessages,
  reportIssues,
} from "../field-rules";
import {
  COUNTRIES,
  IDENTIFIER_RULES,
  IDENTIFIER_TYPES,
  LEGAL_FORMS,
  REGISTRATION_TYPES,
  STOCK_EXCHANGES,
  VERTICALS,
} from "./brand-options";

/**
 * Every text and picker field of the form. A key added here enters both the schema and the
 * defaults, but it is not checked or sent until a check function and toBrandPayload mention it. An
 * empty string in a picker field means that nothing is chosen.
 */
const EMPTY_TEXTS = {
  brandName: "",
  legalName: "",
  website: "",
  taxId: "",
  taxRegistrationCountry: "",
  addressCountry: "",
  street: "",
  apartmentSuite: "",
  city: "",
  state: "",
  postalCode: "",
  contactFirstName: "",
  contactLastName: "",
  contactEmail: "",
  contactPhone: "",
  organizationLegalForm: "",
  businessRegistrationType: "",
  vertical: "",
  stockExchange: "",
  stockSymbol: "",
  alternateBusinessIdType: "",
  alternateBusinessId: "",
};

/**
 * The strings may be empty here. Whether a field is required depends on other answers, so that is
 * left to the checks in brandSchema, which see the trimmed texts.
 */
const fields = z.object({
  ...mapValues(EMPTY_TEXTS, () => z.string().trim()),
  formKind: z.enum(["tenDlc", "tollFree"]),
  hasAlternateBusinessId: z.boolean(),
});

export type BrandValues = z.output<typeof fields>;

/**
 * Both countries start as the country of the number. A "US" number starts with "EIN", any other
 * with "CBN"; a "tenDlc" form carries this value too but neither checks nor sends it.
 */
export const getDefaultBrandValues = ({ countryCode, formKind }: SmsRegistrationContext): BrandValues => ({
  ...EMPTY_TEXTS,
  formKind,
  taxRegistrationCountry: countryCode,
  addressCountry: countryCode,
  businessRegistrationType: countryCode === "US" ? "EIN" : "CBN",
  hasAlternateBusinessId: false,
});

/**
 * "1 Main St" and "Apt 4" give "1 Main St, Apt 4". The length check, the review and the payload
 * all use this one string.
 */
export const joinStreet = ({ street, apartmentSuite }: BrandValues) =>
  apartmentSuite ? `${street}, ${apartmentSuite}` : street;

export const needsStockListing = (values: Pick<BrandValues, "formKind" | "organizationLegalForm">) =>
  values.formKind === "tenDlc" && values.organizationLegalForm === "PUBLIC_COMPANY";

function checkBusiness(values: BrandValues): FieldMessages {
  // The hyphen is optional: "12-3456789" and "123456789" pass, "12-345678" does not. Tax IDs from
  // other countries skip this pattern.
  const isBadEin = values.taxRegistrationCountry === "US" && !/^\d{2}-?\d{7}$/.test(values.taxId);
  return {
    brandName: checkText("Business name", values.brandName, 100),
    legalName: checkText("Legal name", values.legalName, 255),
    website: checkUrl(values.website),
    organizationLegalForm: checkOption("a legal form", values.organizationLegalForm, LEGAL_FORMS),
    taxRegistrationCountry: checkOption("a country", values.taxRegistrationCountry, COUNTRIES),
    taxId: checkText("Tax ID", values.taxId, 21) ?? (isBadEin && "Enter the 9 digits of your EIN"),
  };
}

function checkAddress(values: BrandValues): FieldMessages {
  const isBadState = values.addressCountry === "US" && !/^[A-Z]{2}$/.test(values.state);
  // The limit applies to the joined text, separator included. A street of 95 characters with a
  // suite of 6 makes 95 + 2 + 6 = 103, which is too long. The message goes to the suite if there
  // is one and otherwise to the street, so it appears once.
  const tooLong = joinStreet(values).length > 100 && "Combined street address must be 100 characters or fewer";
  return {
    addressCountry: checkOption("a country", values.addressCountry, COUNTRIES),
    street: values.street ? !values.apartmentSuite && tooLong : "Street is required",
    apartmentSuite: values.apartmentSuite && tooLong,
    city: checkText("City", values.city, 100),
    state: isBadState ? "Enter a two-letter US state code" : checkText("State or province", values.state, 50),
    postalCode: checkText("Postal code", values.postalCode, 10),
  };
}

/**
 * For a listed company the email is also sent as `businessContactEmail`, hence the additional
 * check. It is reached only when checkEmail has nothing to report.
 */
const checkContact = (values: BrandValues): FieldMessages => ({
  contactFirstName: checkText("First name", values.contactFirstName, 100),
  contactLastName: checkText("Last name", values.contactLastName, 100),
  contactEmail:
    checkEmail(values.contactEmail) ?? (needsStockListing(values) && checkText("Email", values.contactEmail, 100)),
  contactPhone: checkPhone(values.contactPhone),
});

const checkTollFree = ({ taxRegistrationCountry, businessRegistrationType: type }: BrandValues): FieldMessages => ({
  businessRegistrationType:
    taxRegistrationCountry === "US" && type !== "EIN"
      ? "US tax registration requires EIN"
      : checkOption("a registration type", type, REGISTRATION_TYPES),
});

function checkTenDlc(values: BrandValues): FieldMessages {
  // Undefined until an identifier type is chosen. Then only the missing type is reported, since
  // there is no pattern yet to test the identifier against.
  const rule = IDENTIFIER_RULES[values.alternateBusinessIdType];
  return {
    vertical: checkOption("an industry", values.vertical, VERTICALS),
    ...(needsStockListing(values) && {
      stockExchange: checkOption("a stock exchange", values.stockExchange, STOCK_EXCHANGES),
      stockSymbol: checkText("Stock symbol", values.stockSymbol, 10),
    }),
    ...(values.hasAlternateBusinessId && {
      alternateBusinessIdType: checkOption(
        "a business identifier type",
        values.alternateBusinessIdType,
        IDENTIFIER_TYPES,
      ),
      alternateBusinessId: rule && !rule.pattern.test(values.alternateBusinessId) && rule.message,
    }),
  };
}

/**
 * The spread groups have no field in common. If two of them returned the same key, the later one
 * would replace the earlier message, even with an empty result.
 */
export const brandSchema = fields.superRefine((values, context) =>
  reportIssues(context, {
    ...checkBusiness(values),
    ...checkAddress(values),
    ...checkContact(values),
    ...(values.formKind === "tollFree" ? checkTollFree(values) : checkTenDlc(values)),
  }),
);

/**
 * Expects values that have passed brandSchema, since it looks up and checks nothing itself.
 * Answers that don't apply, such as a stock symbol left from an earlier legal form, are dropped
 * here.
 */
export function toBrandPayload(values: BrandValues): SmsBrandPayload {
  const shared = {
    name: values.brandName,
    legalName: values.legalName,
    website: values.website,
    taxId: values.taxId,
    taxIdIssuingCountry: values.taxRegistrationCountry,
    countryCode: values.addressCountry,
    supportPhone: compactPhone(values.contactPhone),
    supportEmail: values.contactEmail,
    businessContactFirstName: values.contactFirstName,
    businessContactLastName: values.contactLastName,
    address: { city: values.city, state: values.state, street: joinStreet(values), zipCode: values.postalCode },
  };
  if (values.formKind === "tollFree") {
    return {
      ...shared,
      type: SmsNumberType.TollFreeNumber,
      legalEntityType: values.organizationLegalForm,
      businessRegistrationType: values.businessRegistrationType,
      businessDBA: values.brandName,
    };
  }
  // The legal form becomes part of the type: "PUBLIC_COMPANY" gives "TENDLC_PUBLIC_COMPANY". The
  // toll-free shape sends it separately as `legalEntityType`.
  return {
    ...shared,
    type: `TENDLC_${values.organizationLegalForm}`,
    stage: "DRAFT",
    vertical: values.vertical,
    ...(needsStockListing(values) && {
      stockExchange: values.stockExchange,
      stockSymbol: values.stockSymbol,
      businessContactEmail: values.contactEmail,
    }),
    ...(values.hasAlternateBusinessId && {
      alternateBusinessId: { id: values.alternateBusinessId, type: values.alternateBusinessIdType },
    }),
  };
}
