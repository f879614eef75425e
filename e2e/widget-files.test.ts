/*
 * Sends two images from the widget in the demo shop and opens them in a lightbox. The upload is
 * refused once on the way, so the chosen files and their alt text must outlast an error. The rest
 * checks the keyboard's path through the lightbox and back to the image that opened it.
 */
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

/**
 * Both files are made from these bytes in memory, so their names and alt text are what tells them
 * apart.
 */
const PIXEL = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
  "base64",
);

test("a visitor sends images, through a refused request, and views them over the shop's page", async ({
  page,
  sandbox,
}) => {
  const { frame: widget } = widgetOf(page);
  const button = (name: string) => widget.getByRole("button", { name });
  await page.goto("/customer/shop");
  await page.getByLabel("First page").fill("/returns");
  await page.getByRole("button", { name: "Enter the shop" }).click();
  await page.getByRole("button", { name: "Open the chat" }).click();
  await widget.getByRole("textbox").fill("My fern arrived damaged");
  await page.keyboard.press("Enter");

  await button("Add an attachment").click();
  // The chooser is awaited from before the click that opens it, or the event could pass unnoticed.
  const chooser = page.waitForEvent("filechooser");
  await widget.getByRole("menuitem", { name: "Send a file" }).click();
  await (await chooser).setFiles(
    ["pot.png", "leaf.png"].map((name) => ({ name, mimeType: "image/png", buffer: PIXEL })),
  );
  await button("Add alt text to pot.png").click();
  await widget.getByRole("dialog").getByRole("textbox").fill("A broken pot");
  await page.keyboard.press("Enter");

  await sandbox.setFaults({ fail: [{ match: "/customer/events", times: 1 }] });
  await button("Send files").click();
  await expect(widget.getByText("We couldn't reach the server")).toBeVisible();
  await button("Send files").click();
  // Exactly two previews: the refused attempt must leave no copies behind.
  await expect(button("Open image preview")).toHaveCount(2);

  const tile = button("Open image preview").filter({ has: widget.getByAltText("A broken pot") });
  await tile.click();
  const lightbox = page.getByRole("dialog", { name: "Image preview" });
  // Searched anew at each use, so after the arrow key it stands for the next image. That one was
  // given no alt text and shows its file name.
  const current = lightbox.locator('[aria-current="true"]');
  await expect(current).toBeFocused();
  await page.keyboard.press("ArrowRight");
  await expect(current.getByRole("img")).toHaveAttribute("alt", "leaf.png");
  await page.keyboard.press("Escape");
  await expect(lightbox).toBeHidden();
  // The focus returns to the image that was opened, not to the one viewed last.
  await expect(tile).toBeFocused();
});
