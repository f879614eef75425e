/*
 * Hands out avatar pictures for an account and limits them to three in any 24 hours. Both
 * endpoints count from the times in `workspace.avatarGenerations`: one only reports the allowance,
 * the other also adds a time and returns the allowance that remains.
 */
import { z } from "zod";
import type { AvatarAllowance } from "@/services/ai-agents/avatar-generator/avatar-generator.instance";
import { wire } from "../../core/endpoint";
import { notFound, ServiceError } from "../../core/service-error";
import { DAY, type Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { listCatalogue } from "../stores/products";

const PATH = "/nlp-gateway/v3/avatars";
const DAILY_LIMIT = 3;

const byAccount = z.object({ account_id: z.string() });

/** Returns the times of the account's generations within the last day. */
function listRecent({ accounts, avatarGenerations }: Workspace, id: string): number[] {
  if (!accounts.some(({ account_id }) => account_id === id)) throw notFound("Account");
  return (avatarGenerations.get(id) ?? []).filter((time) => time > Date.now() - DAY);
}

function getAllowance(times: number[]): AvatarAllowance {
  const left = DAILY_LIMIT - times.length;
  // Times are appended in order, so the first is the oldest and the next to expire. After three
  // pictures `left` is 0, and the next is due a day after that first one.
  const [first = 0] = times;
  return { limit: DAILY_LIMIT, left, next_available_at: left ? null : new Date(first + DAY).toISOString() };
}

export const endpoints = [
  ruxoApi.post(`${PATH}/get-allowance`, {
    body: byAccount,
    response: wire<AvatarAllowance>(),
    handle: ({ workspace, body }) => getAllowance(listRecent(workspace, body.account_id)),
  }),

  ruxoApi.post(`${PATH}/generate`, {
    body: byAccount,
    response: wire<{ url: string; allowance: AvatarAllowance }>(),
    handle({ workspace, body }) {
      const times = [...listRecent(workspace, body.account_id), Date.now()];
      // Checked before storing, so a refused request does not use up or prolong the allowance.
      if (times.length > DAILY_LIMIT)
        throw new ServiceError("limit_reached", "No more pictures today", { status: 403 });
      // Storing the filtered list also drops times older than a day.
      workspace.avatarGenerations.set(body.account_id, times);
      // In an image model's place, the shop's drawings take turns.
      const url = listCatalogue()[times.length]?.thumbnail_url ?? "";
      return { url, allowance: getAllowance(times) };
    },
  }),
];
