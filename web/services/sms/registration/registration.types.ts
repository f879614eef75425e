import type { SmsNumberType } from "../sms.types";

export const SMS_LEGAL_FORMS = ["PRIVATE_COMPANY", "PUBLIC_COMPANY", "NON_PROFIT", "GOVERNMENT"] as const;
export type SmsLegalForm = (typeof SMS_LEGAL_FORMS)[number];

/** What users know as a business profile. */
export interface SmsBrand {
  id: string;
  /** Passed through from the carriers, so nothing in it can be relied on. */
  details?: unknown;
}

export interface SmsBrandPayload {
  /** `TOLL_FREE_NUMBER`, or `TENDLC_` followed by the legal form. */
  type: string;
  name: string;
  legalName: string;
  website: string;
  taxId: string;
  taxIdIssuingCountry: string;
  countryCode: string;
  supportPhone: string;
  supportEmail: string;
  businessContactFirstName: string;
  businessContactLastName: string;
  address: { city: string; state: string; street: string; zipCode: string };

  // Toll-free numbers
  legalEntityType?: string;
  businessRegistrationType?: string;
  businessDBA?: string;

  // Ten-digit long codes
  stage?: "DRAFT";
  vertical?: string;
  stockExchange?: string;
  stockSymbol?: string;
  businessContactEmail?: string;
  alternateBusinessId?: { id: string; type: string };
}

export interface SmsOptIns {
  keyword?: { callToAction: string; keywords: string[] };
  web?: { callToAction: string; url: string };
  verbal?: { callToAction: string };
  interactiveVoiceResponse?: { callToAction: string };
}

export interface SmsCampaignPayload {
  type: typeof SmsNumberType.TollFreeNumber | typeof SmsNumberType.TenDigitLongCode;
  name: string;
  brandId: string;
  numberKeys: string[];
  programSummary?: string;
  customerCareEmail?: string;
  customerCarePhone?: string;
  termsAndConditionsUrl?: string;
  optIns?: SmsOptIns;

  // Toll-free numbers
  useCase?: string;
  messageVolume?: string;
  exampleMessage?: string;
  privacyPolicyUrl?: string;
  additionalInformation?: string;
  optInImageURLs?: string[];

  // Ten-digit long codes
  useCases?: string[];
  messageTypes?: "SMS"[];
  lowVolume?: boolean;
  ageGated?: boolean;
  directLending?: boolean;
  embeddedLink?: boolean;
  embeddedPhone?: boolean;
  confirmationMessage?: string;
  helpMessage?: string;
  stopMessage?: string;
  exampleMessages?: string[];
  supportingDocuments?: string[];
}

/** What users know as a messaging program. */
export interface SmsCampaign extends SmsCampaignPayload {
  id: string;
}

export interface SmsCampaignDocument {
  document_id: string;
  document_name: string;
  content_type: string;
  /** In bytes. */
  content_length: number;
}
