/*
 * Runs the avatar hook against mocked endpoints, from the first allowance to the used-up one.
 */
import { expect, test } from "vitest";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderDataHook } from "@/testing/render-data-hook";
import { useAvatarGenerator } from "./use-avatar-generator";

mockToken();

test("generates avatars as files, until the limit is reached", async () => {
  const allowance = { limit: 3, left: 0, next_available_at: "2020-05-04T12:00:00Z" };
  // The first allowance leaves 1 and the one sent with the picture leaves 0, so the limit is
  // reached only if the hook caches the latter.
  mockService({
    "get-allowance": { limit: 3, left: 1, next_available_at: null },
    generate: { url: "https://files.example/avatar.png", allowance },
    "avatar.png": { looks: "good" },
  });
  const { result } = await renderDataHook(() => useAvatarGenerator("a1"));
  await expect.poll(() => result.current.limit).toBe(3);
  expect([result.current.isLimitReached, result.current.nextAvailableTime]).toEqual([false, undefined]);

  const image = await result.current.generateAvatar();
  // The mocked JSON comes back as the file's text, which shows that the download ended up in it.
  expect([image.name, await image.text()]).toEqual(["avatar.png", '{"looks":"good"}']);
  await expect.poll(() => result.current.isLimitReached).toBe(true);
  expect(result.current.nextAvailableTime).toBe("May 4, 2020");
});
