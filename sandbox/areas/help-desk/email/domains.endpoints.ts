import { z } from "zod";
import deployment from "@/foundation/config/deployment.json";
import { type EmailDomain, EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { emailAddress, nonBlank } from "../../../core/schemas";
import { ServiceError } from "../../../core/service-error";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "../records/record-endpoints";
import { findRecord, updateRecord } from "../records/records";

const byName = z.object({ name: nonBlank.trim().toLowerCase() });

const replyAddressFields = z.strictObject({
  email: emailAddress,
  prefix: z.string().optional(),
  emailDomainID: z.string().optional(),
});

/** The sandbox has no DNS: every domain that ends in ".example" counts as set up. */
const hasDnsRecords = ({ name }: EmailDomain) => name.endsWith(".example");

/** Returns the records that the owner of a domain has to add. */
function getDnsRecords(name: string): EmailDomain["dns"] {
  const { fernholtMailboxSuffix, customDomainCnameDnsRecordPrefix: prefix } = deployment.config.misc;
  return {
    TXT: [{ host: name, value: `v=spf1 include:${fernholtMailboxSuffix} ~all` }],
    CNAME: [{ host: `${prefix}.${name}`, value: fernholtMailboxSuffix }],
  };
}

export const endpoints = [
  ...readEndpoints("emailDomains"),
  createEndpoint("emailDomains", {
    body: byName,
    create: ({ body: { name } }) => ({
      name,
      status: EmailDomainStatus.PendingConfiguration,
      dns: getDnsRecords(name),
    }),
  }),
  deleteEndpoint("emailDomains"),

  fernholtApi.post("/v1/emailDomains/available", {
    body: byName,
    response: wire<{ available: boolean }>(),
    handle: ({ workspace, body }) => ({
      available: !workspace.helpDesk.records.emailDomains.some(({ name }) => name === body.name),
    }),
  }),

  fernholtApi.post("/v1/emailDomains/:id/verify", {
    authorize: requireHelpDeskAdmin,
    response: wire<EmailDomain>(),
    handle({ backend, params, ...request }) {
      const domain = findRecord(request, "emailDomains", params.id);
      if (!hasDnsRecords(domain)) {
        const errors = ["TXT", "CNAME"].map((type) => ({ message: `${type} record missing` }));
        throw new ServiceError("validation", "The domain is not set up", { status: 422, data: { errors } });
      }
      return updateRecord(backend, "emailDomains", domain, { status: EmailDomainStatus.Active });
    },
  }),

  ...readEndpoints("replyAddresses"),
  createEndpoint("replyAddresses", { body: replyAddressFields, create: ({ body }) => ({ ...body, verified: false }) }),
  updateEndpoint("replyAddresses", { body: replyAddressFields.partial() }),
  deleteEndpoint("replyAddresses"),
];
