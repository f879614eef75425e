/*
 * Keeps the list of domains that may host the widget, and reports the websites that were active in
 * a period. All of it is for chat admins alone. The list lives on the workspace, and adding keeps
 * each domain in it once.
 */
import { z } from "zod";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";
import { wire } from "../../core/endpoint";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";

/**
 * Lowercasing here lets the handlers compare with `===`: `Shop.Example` and `shop.example` are one
 * entry.
 */
const body = z.object({ domain: z.hostname().toLowerCase() });

export const endpoints = [
  configurationAction("list_trusted_domains", {
    authorize: requireChatAdmin,
    response: wire<TrustedDomain[]>(),
    handle: ({ workspace }) => workspace.trustedDomains,
  }),

  configurationAction("add_trusted_domain", {
    authorize: requireChatAdmin,
    body,
    response: wire<TrustedDomain>(),
    handle({ workspace: { trustedDomains }, agent, body: { domain } }) {
      const known = trustedDomains.find((trusted) => trusted.domain === domain);
      // Adding a domain again returns the first record, with its old date and author.
      if (known) return known;
      const added = { domain, created_at: new Date().toISOString(), added_by: agent.id };
      trustedDomains.push(added);
      return added;
    },
  }),

  configurationAction("delete_trusted_domain", {
    authorize: requireChatAdmin,
    body,
    handle({ workspace, body: { domain } }) {
      workspace.trustedDomains = workspace.trustedDomains.filter((trusted) => trusted.domain !== domain);
    },
  }),

  configurationAction("list_visitor_domains", {
    authorize: requireChatAdmin,
    body: z.object({ filters: z.object({ from: z.iso.datetime(), to: z.iso.datetime() }) }),
    response: wire<string[]>(),
    // Both ends of the period count, and a website that has no activity date is left out.
    handle: ({ workspace, body: { filters } }) =>
      workspace.websites
        .filter(({ last_activity_date: seen }) => seen !== null && seen >= filters.from && seen <= filters.to)
        .map(({ hostname }) => hostname),
  }),
];
