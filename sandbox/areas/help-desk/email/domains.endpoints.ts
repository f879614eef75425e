/*
 * Takes an e-mail domain through its life in the help desk. A domain whose ownership record is
 * published starts as New and soon becomes PendingConfiguration, when it gets the list of its
 * sending records. Verifying moves it through PendingVerification to Active, and deleting moves it
 * through PendingDeletion until it is removed. The steps that the service ends by itself run
 * through later, so they look at the status again where another request may have changed it.
 */
import { pull } from "es-toolkit";
import { z } from "zod";
import { isValidDomainName } from "@/foundation/validation/email";
import { type DomainOwnershipDetails, type EmailDomain, EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { later } from "../../../core/later";
import { conflict, ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import { readEndpoints } from "../records/record-endpoints";
import { createRecordFields, findRecord, notifyOfRecord, updateRecord } from "../records/records";
import {
  DNS_PROVIDER,
  getOwnershipRecord,
  getSendingRecords,
  getSyncUrl,
  isPublished,
  listSendingRecords,
} from "./dns";

/** How long a domain stays in each of the statuses that the service ends by itself. */
const PROCESSING_TIME = 800;

/**
 * Trimming and lowercasing come before the check, so " Shop.Example " is stored as "shop.example"
 * and isAvailable can compare names directly.
 */
const byName = z.object({
  name: z.string().trim().toLowerCase().refine(isValidDomainName, "must be a domain name"),
});

/**
 * A domain counts as taken in every status, so its name is free again only once a deletion has
 * finished.
 */
const isAvailable = ({ helpDesk }: Workspace, name: string) =>
  !helpDesk.records.emailDomains.some((domain) => domain.name === name);

export const endpoints = [
  ...readEndpoints("emailDomains"),

  fernholtApi.post("/v1/emailDomains", {
    authorize: requireHelpDeskAdmin,
    body: byName,
    response: wire<EmailDomain>(),
    status: 201,
    handle({ backend, workspace, body: { name }, c }) {
      if (!isAvailable(workspace, name)) throw conflict("The domain has already been added");
      // The 422 error carries what the client needs to go on: the control panel's address and, for
      // names that end in ".example", the popup's. Nothing is stored yet, so the client sends the
      // same request again after the record is published.
      if (!isPublished(workspace, getOwnershipRecord(workspace, name))) {
        const { origin } = new URL(c.req.url);
        const data = {
          providerName: DNS_PROVIDER,
          controlPanelURL: `${origin}/outside/dns/${name}`,
          helpcenterURL: `${origin}/outside/help/adding-dns-records`,
          dcSyncURL: getSyncUrl(origin, name, "ownership"),
        } satisfies DomainOwnershipDetails;
        throw new ServiceError("validation", "The domain's ownership is not verified", { status: 422, data });
      }
      const domain: EmailDomain = { ...createRecordFields(), name, status: EmailDomainStatus.New };
      workspace.helpDesk.records.emailDomains.push(domain);
      notifyOfRecord(backend, "emailDomains", "create", domain);
      later(backend, PROCESSING_TIME, () => {
        const changes = { status: EmailDomainStatus.PendingConfiguration, dns: getSendingRecords(name) };
        // The domain may have been deleted or verified during the wait, and this late step must
        // not overwrite the newer status.
        if (domain.status === EmailDomainStatus.New) updateRecord(backend, "emailDomains", domain, changes);
      });
      return domain;
    },
  }),

  fernholtApi.post("/v1/emailDomains/available", {
    body: byName,
    response: wire<{ available: boolean }>(),
    handle: ({ workspace, body }) => ({ available: isAvailable(workspace, body.name) }),
  }),

  fernholtApi.post("/v1/emailDomains/:id/verify", {
    authorize: requireHelpDeskAdmin,
    response: wire<EmailDomain>(),
    handle({ backend, params, ...request }) {
      const domain = findRecord(request, "emailDomains", params.id);
      // Each missing record gives one error. If only the TXT record is published, the result is
      // the single message "CNAME record missing".
      const errors = listSendingRecords(domain.name)
        .filter((record) => !isPublished(request.workspace, record))
        .map(({ type }) => ({ message: `${type} record missing` }));
      if (errors.length > 0)
        throw new ServiceError("validation", "The domain is not set up", { status: 422, data: { errors } });
      later(backend, PROCESSING_TIME, () => {
        // A deletion that began during the wait keeps its PendingDeletion status.
        if (domain.status === EmailDomainStatus.PendingVerification)
          updateRecord(backend, "emailDomains", domain, { status: EmailDomainStatus.Active });
      });
      return updateRecord(backend, "emailDomains", domain, { status: EmailDomainStatus.PendingVerification });
    },
  }),

  fernholtApi.delete("/v1/emailDomains/:id", {
    authorize: requireHelpDeskAdmin,
    handle({ backend, params, c, ...request }) {
      const { emailDomains, replyAddresses } = request.workspace.helpDesk.records;
      const domain = findRecord(request, "emailDomains", params.id);
      // Reply addresses refer to their domain by ID, so removing it would leave them pointing at
      // nothing.
      if (replyAddresses.some(({ emailDomainID }) => emailDomainID === domain.ID))
        throw conflict("Reply addresses use the domain");
      updateRecord(backend, "emailDomains", domain, { status: EmailDomainStatus.PendingDeletion });
      later(backend, PROCESSING_TIME, () => {
        // Changes the array in place, so everything that holds the workspace's records sees the
        // removal. Until then the domain stays listed as PendingDeletion.
        pull(emailDomains, [domain]);
        notifyOfRecord(backend, "emailDomains", "delete", domain);
      });
      return c.text("OK");
    },
  }),
];
