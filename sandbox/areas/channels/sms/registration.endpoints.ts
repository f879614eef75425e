/*
 * Keeps the brands, campaigns and supporting documents with which SMS numbers are registered. A
 * campaign refers to its brand, numbers and documents by id, so those must exist before it can be
 * created. Creating one only stores it; registering it ties its numbers to it and starts a review
 * for each newly tied number. The find helpers return the stored objects, which the handlers then
 * change in place.
 */
import { z } from "zod";
import type { SmsBrand, SmsCampaign, SmsCampaignDocument } from "@/services/sms/registration/registration.types";
import { SMS_BRAND_TYPES } from "@/services/sms/registration/sms-registration-context";
import { SmsNumberType } from "@/services/sms/sms.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { emailAddress, httpUrl, nonBlank, strings } from "../../../core/schemas";
import { conflict, found, invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { smsApi } from "../../../services/channels";
import { requireChatAdmin as authorize } from "../../../services/quintaro";
import { startReview } from "./carrier";
import { findSmsNumber } from "./find-number";

/**
 * In bytes: 10 × 1024 × 1024 = 10,485,760. A file of exactly this size is still accepted.
 */
const MAX_DOCUMENT_SIZE = 10 * 1024 * 1024;

// The carriers' further fields are stored as they come.
const brandBody = z.looseObject({
  type: z.enum(Object.values(SMS_BRAND_TYPES).flat()),
  name: nonBlank,
  legalName: nonBlank,
  website: httpUrl,
  taxId: nonBlank,
  taxIdIssuingCountry: nonBlank,
  countryCode: nonBlank,
  supportPhone: nonBlank,
  supportEmail: emailAddress,
  businessContactFirstName: nonBlank,
  businessContactLastName: nonBlank,
  address: z.object({ city: nonBlank, state: nonBlank, street: nonBlank, zipCode: nonBlank }),
});

/**
 * At least one number is needed. The campaign body takes this field over through `shape`.
 */
const numberKeys = z.object({ numberKeys: strings.min(1) });

/**
 * Loose like the brand body, so unknown fields survive. Virtual long numbers are left out of the
 * types, which means they can't have a campaign.
 */
const campaignBody = z.looseObject({
  ...numberKeys.shape,
  type: z.enum([SmsNumberType.TenDigitLongCode, SmsNumberType.TollFreeNumber]),
  name: nonBlank,
  brandId: nonBlank,
  supportingDocuments: strings.optional(),
});

const findBrand = ({ sms }: Workspace, id: string) =>
  found(
    sms.brands.find((brand) => brand.id === id),
    "Brand",
  );

const findCampaign = ({ sms }: Workspace, id: string) =>
  found(
    sms.campaigns.find((campaign) => campaign.id === id),
    "Campaign",
  );

const findDocument = ({ sms }: Workspace, id: string) =>
  found(
    sms.documents.find(({ document_id }) => document_id === id),
    "Document",
  );

/**
 * Picks the two public fields, so `isRegistered` stays out of the answers. Types alone wouldn't
 * stop it, since a stored brand also passes as an `SmsBrand`.
 */
const toBrand = ({ id, details }: SmsBrand): SmsBrand => ({ id, details });

/**
 * Throws at the first reference that is unknown or doesn't fit, and returns nothing. It has to run
 * before the campaign is stored.
 */
function checkCampaign(workspace: Workspace, campaign: Omit<SmsCampaign, "id">): void {
  const { details } = findBrand(workspace, campaign.brandId);
  const isTollFree = (type: string) => type === SmsNumberType.TollFreeNumber;
  // Brand types are finer than number types, so they can't be compared directly; all that must
  // agree is whether both are toll-free. A "TENDLC_PRIVATE_COMPANY" brand fits a
  // "TEN_DIGIT_LONG_CODE" campaign because neither is, but it doesn't fit a toll-free campaign.
  if (isTollFree(details.type) !== isTollFree(campaign.type)) throw invalid("The brand is for another type of number");
  if (campaign.numberKeys.some((id) => findSmsNumber(workspace, id).type !== campaign.type))
    throw invalid("The campaign is for another type of number");
  // The result isn't needed: the lookup is made for the error it throws on an unknown id.
  for (const id of campaign.supportingDocuments ?? []) findDocument(workspace, id);
}

export const endpoints = [
  smsApi.get("/brands", {
    authorize,
    response: wire<{ brands: SmsBrand[] }>(),
    handle: ({ workspace }) => ({ brands: workspace.sms.brands.map(toBrand) }),
  }),

  smsApi.post("/brands", {
    authorize,
    body: brandBody,
    response: wire<SmsBrand>(),
    handle({ workspace, body }) {
      const brand = { id: newId(), details: body, isRegistered: false };
      workspace.sms.brands.push(brand);
      return toBrand(brand);
    },
  }),

  smsApi.get("/brands/:id", {
    authorize,
    response: wire<SmsBrand>(),
    handle: ({ workspace, params }) => toBrand(findBrand(workspace, params.id)),
  }),

  smsApi.put("/brands/:id", {
    authorize,
    body: brandBody,
    response: wire<SmsBrand>(),
    // The details are replaced as a whole, so an optional field that the request omits is gone
    // afterwards. The id and the registration mark stay.
    handle: ({ workspace, params, body }) => toBrand(Object.assign(findBrand(workspace, params.id), { details: body })),
  }),

  smsApi.post("/brands/:id/register", {
    authorize,
    handle({ workspace, params }) {
      findBrand(workspace, params.id).isRegistered = true;
    },
  }),

  smsApi.get("/campaigns", {
    authorize,
    response: wire<{ campaigns: SmsCampaign[] }>(),
    handle: ({ workspace }) => ({ campaigns: workspace.sms.campaigns }),
  }),

  smsApi.post("/campaigns", {
    authorize,
    body: campaignBody,
    response: wire<SmsCampaign>(),
    handle({ workspace, body }) {
      checkCampaign(workspace, body);
      // The id comes after the spread. The body is loose and may hold an `id` of its own, which
      // would otherwise win.
      const campaign = { ...body, id: newId() };
      workspace.sms.campaigns.push(campaign);
      return campaign;
    },
  }),

  smsApi.post("/campaigns/:id/register", {
    authorize,
    handle({ backend, workspace, params }) {
      const campaign = findCampaign(workspace, params.id);
      // All lookups and the conflict check come before the first change, so a request that fails
      // leaves no number tied to the campaign.
      const numbers = campaign.numberKeys.map((id) => findSmsNumber(workspace, id));
      // A number that already belongs to this same campaign is no conflict, so registering again
      // is allowed.
      if (numbers.some(({ campaign_id }) => campaign_id && campaign_id !== campaign.id))
        throw conflict("The number already has a campaign");
      const names = { brand: findBrand(workspace, campaign.brandId).details.name, campaign: campaign.name };
      // Numbers that are already tied to the campaign are passed over, so a second registration
      // doesn't restart their reviews.
      for (const number of numbers.filter(({ campaign_id }) => !campaign_id)) {
        number.campaign_id = campaign.id;
        startReview(backend, number, names);
      }
    },
  }),

  smsApi.post("/documents/campaigns", {
    authorize,
    acceptsForm: true,
    body: z.object({ document: z.file().max(MAX_DOCUMENT_SIZE) }),
    response: wire<SmsCampaignDocument>(),
    handle({ workspace, body: { document: file } }) {
      // Only the file's description is kept, not its content.
      const document = {
        document_id: newId(),
        document_name: file.name,
        content_type: file.type,
        content_length: file.size,
      };
      workspace.sms.documents.push(document);
      return document;
    },
  }),

  smsApi.get("/documents/campaigns/:id", {
    authorize,
    response: wire<SmsCampaignDocument>(),
    handle: ({ workspace, params }) => findDocument(workspace, params.id),
  }),
];
