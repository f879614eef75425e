/*
 * Draws pictures within a limit of three per account in any 24 hours. Both routes go through
 * `findDrawings`, which drops the times that have left the window and returns the list that is
 * stored for the account. `generate` adds to that same list, and `getAllowance` works out from it
 * what is left.
 */
import type { AvatarAllowance } from "@/services/ai-agents/avatar-generator.instance";
import type { Backend } from "../../backend";
import { getText } from "../../fields";
import { notFound, ServiceError } from "../../service-error";
import { drawAvatar } from "../../workspace/draw-avatar";
import { storeFile } from "../../workspace/files";
import { answer, readJson, requireAccount, type SandboxContext, type Service } from "../service";

const LIMIT = 3;
/**
 * A day in milliseconds. The window moves with the clock and does not start anew at midnight.
 */
const PERIOD = 24 * 60 * 60 * 1000;

/** Draws profile pictures, a few a day for each account. */
export function defineAvatarGenerator(service: Service, backend: Backend): void {
  const path = "/nlp-gateway/v3/avatars";

  async function findDrawings(c: SandboxContext): Promise<number[]> {
    requireAccount(backend, c);
    const id = getText(await readJson(c), "account_id");
    const { accounts, avatarDrawings } = backend.workspace;
    if (!accounts.some(({ account_id }) => account_id === id)) throw notFound("Account");
    const recent = (avatarDrawings.get(id) ?? []).filter((time) => time > Date.now() - PERIOD);
    // Stores the very array that is returned, so the `push` in `generate` counts for later calls.
    // Returning a copy would switch the limit off.
    avatarDrawings.set(id, recent);
    return recent;
  }

  function getAllowance(drawings: number[]): AvatarAllowance {
    const left = LIMIT - drawings.length;
    // Times are appended, so the first is the oldest and the next to leave the window. With
    // drawings at 09:00, 10:00 and 11:00, `left` is 0 and the next picture is possible at 09:00
    // the day after.
    const [first = 0] = drawings;
    return { limit: LIMIT, left, next_available_at: left ? null : new Date(first + PERIOD).toISOString() };
  }

  service.post(`${path}/get-allowance`, async (c) => answer(c, getAllowance(await findDrawings(c))));
  service.post(`${path}/generate`, async (c) => {
    const drawings = await findDrawings(c);
    if (drawings.length >= LIMIT) throw new ServiceError("limit_reached", "No more pictures today", { status: 403 });
    // Recorded before the allowance is worked out, so the answer already counts this picture: the
    // first one leaves 2.
    drawings.push(Date.now());
    const url = storeFile(backend.workspace, { name: "avatar.png", type: "image/png", content: drawAvatar() });
    return answer(c, { url, allowance: getAllowance(drawings) });
  });
}
