/*
 * Answers questions about the websites that carry the widget and the external accounts linked to
 * the workspace. These routes only read; the two lists are filled elsewhere. Lists of websites
 * come wrapped in `results` and `metadata`, with the latter left empty.
 */
import { WebsiteStatus } from "@/services/websites/websites.types";
import type { Backend } from "../../backend";
import { notFound } from "../../service-error";
import { answer, requireAccount, type Service } from "../service";

/** The websites that the chat widget is on, and the stores behind them. */
export function defineWebsites(service: Service, backend: Backend): void {
  service.get("/websites/v1/websites", (c) => {
    requireAccount(backend, c);
    return answer(c, { websites: { results: backend.workspace.websites, metadata: {} } });
  });
  service.get("/websites/v1/inactive-websites", (c) => {
    requireAccount(backend, c);
    const isConnected = ({ status }: { status: WebsiteStatus }) => status === WebsiteStatus.CONNECTED;
    const { websites } = backend.workspace;
    // One connected website is enough to make the channel active. With one connected and one not,
    // `active` is true and `results` holds just the other; with no websites at all, `active` is
    // false and the list is empty.
    return answer(c, {
      channel: { active: websites.some(isConnected) },
      websites: { results: websites.filter((website) => !isConnected(website)), metadata: {} },
    });
  });

  service.get("/external-account-manager/v1/accounts", (c) => {
    requireAccount(backend, c);
    return answer(c, { accounts: backend.workspace.externalAccounts });
  });
  service.get("/external-account-manager/v1/accounts/:id", (c) => {
    requireAccount(backend, c);
    const account = backend.workspace.externalAccounts.find(({ uuid }) => uuid === c.req.param("id"));
    if (!account) throw notFound("Account");
    return answer(c, account);
  });
  service.get("/external-account-manager/v1/ecommerce", (c) => {
    requireAccount(backend, c);
    // An account with an `uninstalled_at` stays in the lists above but no longer counts as a
    // store.
    const stores = backend.workspace.externalAccounts.filter(({ uninstalled_at }) => !uninstalled_at);
    // Other platforms don't count, so a workspace with accounts on those alone gets `enabled:
    // false`.
    return answer(c, { enabled: stores.some(({ platform }) => platform === "shopify" || platform === "wordpress") });
  });
}
