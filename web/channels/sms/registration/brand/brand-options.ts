/*
 * Holds the option tables that the fields, the checks and the review share. The keys are stored in
 * the form and sent, so renaming one changes the request, while the names are only for display.
 * The tables are typed by plain string because form values are plain strings; for the legal forms,
 * `satisfies` still makes the compiler demand exactly the keys of SmsLegalForm.
 */
import type { SmsLegalForm } from "@/services/sms/registration/registration.types";

/* The choices of the business profile form: names by the carriers' keys. */

export const LEGAL_FORMS: Record<string, string> = {
  PRIVATE_COMPANY: "Private company",
  PUBLIC_COMPANY: "Public company",
  NON_PROFIT: "Non-profit",
  GOVERNMENT: "Government",
} satisfies Record<SmsLegalForm, string>;

export const COUNTRIES: Record<string, string> = { US: "United States", CA: "Canada" };

/**
 * getDefaultBrandValues and checkTollFree refer to "EIN" by its key, so it can't be renamed here
 * alone.
 */
export const REGISTRATION_TYPES: Record<string, string> = {
  EIN: "Employer Identification Number (EIN)",
  CBN: "Canadian Business Number (CBN)",
  OTHER: "Other",
};

export const VERTICALS: Record<string, string> = {
  AGRICULTURE: "Agriculture",
  CONSTRUCTION: "Construction",
  EDUCATION: "Education",
  ENTERTAINMENT: "Entertainment",
  FINANCIAL: "Financial services",
  GOVERNMENT: "Government",
  HEALTHCARE: "Healthcare",
  HOSPITALITY: "Hospitality and travel",
  INSURANCE: "Insurance",
  MANUFACTURING: "Manufacturing",
  NGO: "Non-profit",
  PROFESSIONAL: "Professional services",
  REAL_ESTATE: "Real estate",
  RETAIL: "Retail",
  TECHNOLOGY: "Technology",
  TRANSPORTATION: "Transportation",
};

export const STOCK_EXCHANGES: Record<string, string> = {
  NASDAQ: "Nasdaq",
  NYSE: "New York Stock Exchange",
  TSX: "Toronto Stock Exchange",
  LON: "London Stock Exchange",
  OTHER: "Other",
};

export const IDENTIFIER_TYPES: Record<string, string> = { DUNS: "DUNS", LEI: "LEI", GIIN: "GIIN" };

/**
 * Needs an entry for each key of IDENTIFIER_TYPES: checkTenDlc accepts whatever is typed, even
 * nothing, for a type without a rule. The patterns cover the whole text, so a DUNS number with
 * hyphens or an LEI in small letters is refused.
 */
export const IDENTIFIER_RULES: Record<string, { pattern: RegExp; message: string }> = {
  DUNS: { pattern: /^\d{9}$/, message: "Enter the 9 digits of your DUNS number" },
  LEI: { pattern: /^[A-Z\d]{20}$/, message: "Enter the 20 capital letters and digits of your LEI" },
  GIIN: { pattern: /^[A-Z\d]{6}\.[A-Z\d]{5}\.[A-Z]{2}\.\d{3}$/, message: "Enter a GIIN such as 98Q96B.00000.LE.250" },
};
