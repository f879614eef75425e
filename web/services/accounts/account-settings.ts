/*
 * Reads and changes an account's settings for one organization, and keeps the query cache in step
 * with a change. The mutation sends either JSON fields or a picture file, then stores the returned
 * settings and copies their avatar address into the cached account.
 */
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { setQuery } from "@/foundation/query/cache-writes";
import { createMutationHook } from "@/foundation/query/resource";
import { accountQuery } from "./accounts.get";
import { accountsKeys } from "./accounts.keys";
import type { AccountOrganizationSettings } from "./accounts.types";
import { createSsoApiClient } from "./create-sso-api-client";

export type AvatarUpdate = AccountOrganizationSettings | { avatar: File };

function toFormData(avatar: File): FormData {
  const body = new FormData();
  // The file is sent under this name whatever its own name is.
  body.append("avatar", avatar, "image.jpeg");
  return body;
}

const accountSettingsClient = singleton(() => {
  const client = createSsoApiClient("accounts");
  const getPath = (accountId: string, organizationId: string) =>
    `${pathSegment(accountId)}/organization_settings/${pathSegment(organizationId)}`;
  return {
    get: (accountId: string, organizationId: string) =>
      client.get<AccountOrganizationSettings>(getPath(accountId, organizationId)),
    // The presence of an `avatar` key picks the format: a file goes as form data, settings go as
    // JSON.
    update: (accountId: string, organizationId: string, update: AvatarUpdate) =>
      client.patch<AccountOrganizationSettings>(
        getPath(accountId, organizationId),
        "avatar" in update ? { body: toFormData(update.avatar) } : { json: update },
      ),
  };
});

interface SettingsUpdate {
  accountId: string;
  organizationId: string;
  update: AvatarUpdate;
}

/** Changes what an account has chosen for one organization: its profile picture. */
export const useUpdateOrganizationSettings = createMutationHook({
  mutationFn: ({ accountId, organizationId, update }: SettingsUpdate) =>
    unwrap(accountSettingsClient().update(accountId, organizationId, update)),
  async onSuccess(settings, { accountId, organizationId }) {
    setQuery(accountsKeys.organizationSettings(accountId, organizationId), settings);
    // The account holds its own copy of the address, which would otherwise still point to the old
    // picture. A null address becomes undefined.
    await accountQuery.update(accountId, (account) => ({
      ...account,
      properties: { ...account.properties, avatar_url: settings.avatar_url ?? undefined },
    }));
  },
});
