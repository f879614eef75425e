/*
 * Lets the help desk send from an address on a connected domain, and notes at once whether mail to
 * that address is already known to arrive.
 */
import { z } from "zod";
import { EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { conflict, invalid } from "../../../core/service-error";
import { createEndpoint, deleteEndpoint, readEndpoints } from "../records/record-endpoints";
import { findRecord } from "../records/records";
import { isForwarded } from "./forwarding";

export const endpoints = [
  ...readEndpoints("replyAddresses"),
  createEndpoint("replyAddresses", {
    body: z.object({ prefix: z.string().regex(/^[^\s@]+$/), emailDomainID: z.string() }),
    create({ body, ...request }) {
      const { helpDesk } = request.workspace;
      const domain = findRecord(request, "emailDomains", body.emailDomainID);
      if (domain.status !== EmailDomainStatus.Active) throw invalid("The domain is not connected");
      const email = `${body.prefix}@${domain.name}`.toLowerCase();
      if (helpDesk.records.replyAddresses.some((address) => address.email === email))
        throw conflict("The reply address already exists");
      // An address that starts unverified becomes verified in confirmForwarding, once mail reaches
      // its inbox.
      return { ...body, email, verified: isForwarded(helpDesk, email) };
    },
  }),
  deleteEndpoint("replyAddresses"),
];
