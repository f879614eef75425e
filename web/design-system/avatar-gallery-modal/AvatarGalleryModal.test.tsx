/*
 * Tests the two dialogs that supply an avatar without an upload from disk: the preset gallery, and
 * the generator with its error and limit messages. Both are driven through their visible controls,
 * and the mocks show what the parent receives.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { AiAvatarModal } from "../ai-avatar-modal/AiAvatarModal";
import { AvatarGalleryModal } from "./AvatarGalleryModal";

test("passes on the absolute URL of the chosen image", async () => {
  const onAvatarUpdate = vi.fn();
  const screen = await render(
    <AvatarGalleryModal heading="Choose picture" onClose={() => {}} {...{ onAvatarUpdate }} />,
  );
  const save = screen.getByRole("button", { name: "Save picture" });
  await expect.element(save).toBeDisabled();
  // The sixth description in the list, hence `avatar-06` in the URL below.
  await screen.getByRole("radio", { name: "Purple headscarf" }).click();
  await save.click();
  expect(onAvatarUpdate.mock.lastCall?.[0].avatarUrl).toMatch(/^https?:.*\/avatars\/avatar-06\.svg$/);
});

test("a generated image can be saved; the dialog reports a failure or the limit", async () => {
  const image = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "a.svg", { type: "image/svg+xml" });
  // The rejection is used up by the first call; later calls fall back to returning the image. So
  // one click fails and the next succeeds.
  const generateAvatar = vi.fn(async () => image as File | null).mockRejectedValueOnce(new Error("Offline"));
  const onAvatarUpload = vi.fn();
  // Rerendering with another limit keeps the dialog mounted, and with it the generated picture:
  // that is why the button says "Generate another" at the end.
  const renderView = (isLimitReached: boolean) => (
    <AiAvatarModal
      isGenerating={false}
      nextAvailableTime="12 May"
      onClose={() => {}}
      {...{ isLimitReached, generateAvatar, onAvatarUpload }}
    />
  );
  const screen = await render(renderView(false));
  await screen.getByRole("button", { name: "Generate picture" }).click();
  await expect.element(screen.getByText("No picture was generated. Try again.")).toBeVisible();
  await screen.getByRole("button", { name: "Generate picture" }).click();
  await screen.getByRole("button", { name: "Save picture" }).click();
  expect(onAvatarUpload).toHaveBeenCalledWith(expect.objectContaining({ file: image }));
  await screen.rerender(renderView(true));
  await expect.element(screen.getByRole("button", { name: "Generate another" })).toBeDisabled();
  await expect.element(screen.getByText("Limit of AI avatars reached. Generate more on 12 May.")).toBeVisible();
});
