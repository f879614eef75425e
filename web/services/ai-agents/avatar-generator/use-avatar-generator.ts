import { useMutation } from "@tanstack/react-query";
import { dateLabel } from "@/foundation/format/date.dynamic-format";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { AI_AGENTS_API } from "../ai-agents-api.constants";
import { type AvatarAllowance, avatarGeneratorClient } from "./avatar-generator.instance";

const allowanceQuery = createEntityQuery<AvatarAllowance>({
  getKey: (accountId) => [AI_AGENTS_API, "avatar-allowance", accountId],
  fetch: (accountId) => unwrap(avatarGeneratorClient().getAllowance({ account_id: accountId })),
  freshness: "minute",
});

/** Downloads the generated avatar as a file, so it can be uploaded like any other image. */
async function requestAvatar(accountId: string): Promise<File> {
  try {
    const { url, allowance } = await unwrap(avatarGeneratorClient().generate({ account_id: accountId }));
    allowanceQuery.set(accountId, allowance);
    const response = await fetch(url);
    if (!response.ok) throw new Error(`The picture can't be fetched: ${response.status}`);
    const image = await response.blob();
    return new File([image], "avatar.png", { type: image.type });
  } catch (error) {
    // Another window may have used up the allowance.
    void allowanceQuery.invalidate(accountId);
    throw error;
  }
}

/** Generates avatars, within the account's allowance. */
export function useAvatarGenerator(accountId: string) {
  const { data: allowance } = allowanceQuery.useQuery(accountId);
  const { isPending, mutateAsync } = useMutation({ mutationFn: () => requestAvatar(accountId) });
  const next = allowance?.next_available_at;
  return {
    isGenerating: isPending,
    /** Rejects if no image is generated. */
    generateAvatar: () => mutateAsync(),
    isLimitReached: allowance?.left === 0,
    nextAvailableTime: next ? dateLabel(next) : undefined,
    limit: allowance?.limit,
  };
}
