/*
 * Creates websites and their widget scripts, and brings the cache in line after each success. A
 * created website is written straight to its own record, while the lists that may contain it are
 * only invalidated. A script changes the website on the service, so both its record and the
 * endless list are invalidated.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook, type MutationHookOptions } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { setCachedWebsite } from "./website.get";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { WebsiteScript } from "./websites.types";

export const useCreateWebsite = createMutationHook({
  mutationKey: websitesKeys.create,
  mutationFn: (body: { hostname: string }) => unwrap(websitesClient().create(body)),
  onSuccess(website) {
    setCachedWebsite(website, website.uuid);
    void invalidateQuery(websitesKeys.infinite);
    // This is the key of the first page without a filter, which has "0" as its page id. A page
    // with another id has another key.
    void invalidateQuery(websitesKeys.get());
  },
});

interface ScriptVariables {
  websiteUuid: string;
  data: WebsiteScript;
}

const useScriptMutation = createMutationHook({
  mutationFn: ({ websiteUuid, data }: ScriptVariables) => unwrap(websitesClient().createScript(websiteUuid, data)),
  onSuccess(_, { websiteUuid }) {
    void invalidateQuery(websitesKeys.infinite);
    // Returned rather than dropped, so that the mutation can wait for the website's record to be
    // brought up to date.
    return invalidateQuery(websitesKeys.getByUuid(websiteUuid));
  },
});

/** Installs the widget through the website's platform, or switches it on or off there. */
export const useCreateWebsiteScript = (websiteUuid: string, options?: MutationHookOptions<unknown, ScriptVariables>) =>
  useScriptMutation({ mutationKey: websitesKeys.createScript(websiteUuid), ...options });
