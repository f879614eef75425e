import type { Campaign } from "./campaign.types";

export const MAX_CAMPAIGN_NAME_LENGTH = 255;

/** `others` are the workspace's campaigns without the one that is being named. */
export function getCampaignNameError(name: string, others: readonly Pick<Campaign, "name">[]): string | undefined {
  const wanted = name.trim().toLowerCase();
  if (!wanted) return "Enter a campaign name";
  if (wanted.length > MAX_CAMPAIGN_NAME_LENGTH) return `Use at most ${MAX_CAMPAIGN_NAME_LENGTH} characters`;
  const isTaken = others.some((other) => other.name.trim().toLowerCase() === wanted);
  return isTaken ? "A campaign with this name already exists" : undefined;
}

/** Numbers a campaign that kept its template's name when another one has that name: "Welcome (2)". */
export function uniqueTemplateCampaignName(
  name: string,
  campaigns: readonly Pick<Campaign, "name">[],
  templateNames: readonly string[],
): string {
  if (!templateNames.includes(name) || !campaigns.some((other) => other.name === name)) return name;
  const numbers = campaigns.map((other) =>
    other.name.startsWith(name) ? Number(/^ \((\d+)\)$/.exec(other.name.slice(name.length))?.[1] ?? 0) : 0,
  );
  return `${name} (${Math.max(...numbers) + 1})`;
}
