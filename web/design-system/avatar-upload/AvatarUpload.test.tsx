/*
 * Tests the upload dialog in a browser, with real image files made on a canvas. `setup` renders
 * the dialog and returns a way to choose a file; the tests then follow it through checking,
 * cropping and saving. One test calls `cropImage` directly, to look at the pixels of the result.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AvatarUpload } from "./AvatarUpload";
import type { AvatarUploadRequest } from "./avatar-upload.types";
import { cropImage } from "./crop-image";

/**
 * Zeros after the end of the PNG bring the file to exactly `bytes`, and it still opens as an
 * image. `bytes` mustn't be smaller than the PNG itself, or `set` throws.
 */
async function createImage(bytes?: number): Promise<File> {
  const canvas = document.createElement("canvas");
  canvas.width = 900;
  canvas.height = 600;
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/png"));
  const image = new Uint8Array((await blob?.arrayBuffer()) ?? []);
  const padded = new Uint8Array(bytes ?? image.length);
  padded.set(image);
  return new File([padded], "me.png", { type: "image/png" });
}

async function setup() {
  const onAvatarUpload = vi.fn<(request: AvatarUploadRequest) => void>();
  const screen = await render(<AvatarUpload onAvatarUpload={onAvatarUpload} onClose={() => {}} />);
  // `userEvent.upload` sends the file to the test runner and back, which takes many seconds for 5 MB.
  function choose(file: File) {
    // A `FileList` can't be constructed, but a `DataTransfer` supplies one. The event has to
    // bubble, since React listens at the root.
    const input = document.querySelector("input[type=file]") as HTMLInputElement;
    const transfer = new DataTransfer();
    transfer.items.add(file);
    input.files = transfer.files;
    input.dispatchEvent(new Event("change", { bubbles: true }));
  }
  return { screen, choose, onAvatarUpload, save: screen.getByRole("button", { name: "Save picture" }) };
}

const LIMIT = 5 * 1024 * 1024;

test("hands over the square part of the image, and shows a failure", async () => {
  const { screen, choose, onAvatarUpload, save } = await setup();
  await expect.element(save).toBeDisabled();
  // Exactly 5 MB is still accepted; the table of refused files below has one byte more.
  choose(await createImage(LIMIT));
  await expect.element(save).toBeEnabled();
  await save.click();
  // Cropping is asynchronous, so the call comes some time after the click.
  await expect.poll(() => onAvatarUpload.mock.calls.length).toBe(1);
  const request = onAvatarUpload.mock.calls[0]?.[0] as AvatarUploadRequest;
  const image = await createImageBitmap(request.file);
  // The source is 900 by 600: the result is square and scaled down.
  expect([image.width, image.height]).toEqual([512, 512]);
  request.onError();
  await expect.element(screen.getByText("The picture couldn't be saved. Try again.")).toBeVisible();
});

/** Says that the picture lies on its side, as phones store upright photos. */
const TURNED = [0xff, 0xe1, 0, 34, ...new TextEncoder().encode("Exif\0\0II*\0"), 8, 0, 0, 0, 1, 0]
  .concat([0x12, 1, 3, 0, 1, 0, 0, 0, 6, 0, 0, 0])
  .concat([0, 0, 0, 0]);

// The stored picture is 90 by 60, red on the left and blue on the right. Turned upright it is 60
// by 90 with red in the upper 45 rows, so a part 40 high from the top must be all red.
test("cuts the chosen part out of a photo that was taken upright", async () => {
  const canvas = new OffscreenCanvas(90, 60);
  const context = canvas.getContext("2d");
  if (!context) throw new Error("No canvas");
  for (const [at, color] of ["#f00", "#00f"].entries()) {
    context.fillStyle = color;
    context.fillRect(at * 45, 0, 45, 60);
  }
  const jpeg = await canvas.convertToBlob({ type: "image/jpeg" });
  // The first two bytes of a JPEG mark its start; the extra segment belongs right behind them.
  const photo = new File([jpeg.slice(0, 2), new Uint8Array(TURNED), jpeg.slice(2)], "me.jpg", { type: "image/jpeg" });

  const upperPart = await createImageBitmap(await cropImage(photo, { x: 10, y: 0, width: 40, height: 40 }));
  context.drawImage(upperPart, 0, 0);
  // The green value is skipped. The limits are loose because JPEG doesn't keep colors exactly.
  const [red = 0, , blue = 0] = context.getImageData(20, 35, 1, 1).data;
  expect(red).toBeGreaterThan(200);
  expect(blue).toBeLessThan(50);
});

// The broken image has an accepted type and size, so it is refused only when it is opened.
test.each([
  ["a byte too many", () => createImage(LIMIT + 1), "The file is larger than 5 MB"],
  ["another kind", async () => new File(["x"], "a.webp", { type: "image/webp" }), "This type of file isn't supported"],
  ["a broken image", async () => new File(["x"], "a.png", { type: "image/png" }), "This picture can't be opened"],
])("refuses %s", async (_, getFile, message) => {
  const { screen, choose, save } = await setup();
  choose(await getFile());
  await expect.element(screen.getByText(message)).toBeVisible();
  await expect.element(save).toBeDisabled();
});

// Escape is pressed once while saving and once after; a single call in total shows that the first
// had no effect.
test("can't be closed while it saves", async () => {
  const onClose = vi.fn();
  const screen = await render(<AvatarUpload isUpdatingSettings onAvatarUpload={() => {}} onClose={onClose} />);
  await expect.element(screen.getByRole("button", { name: "Cancel" })).toBeDisabled();
  await userEvent.keyboard("{Escape}");
  expect(onClose).not.toHaveBeenCalled();

  await screen.rerender(<AvatarUpload onAvatarUpload={() => {}} onClose={onClose} />);
  await userEvent.keyboard("{Escape}");
  expect(onClose).toHaveBeenCalledOnce();
});
