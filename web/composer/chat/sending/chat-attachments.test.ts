/*
 * Loads the attachments module three times, as three page loads would, so what the later ones read
 * can only come from the persisted draft and not from the maps in memory.
 */
import { expect, test, vi } from "vitest";
import { describeFile } from "../../attachments/uploaded-file";

/** Loads the module as a new page does. */
async function openPage() {
  vi.resetModules();
  return (await import("./chat-attachments")).chatAttachments;
}

test("uploaded files survive a reload, and whatever becomes of them there", async () => {
  const [invoice, photo] = [new File(["a"], "invoice.pdf"), new File(["bc"], "photo.txt", { type: "text/plain" })];
  const uploading = describeFile(invoice, "paste");
  const uploaded = {
    ...describeFile(photo, "paste"),
    uploadStatus: "uploaded" as const,
    bucketUrl: "https://f.test/1",
  };
  const before = await openPage();
  before.change("c1", () => ({ files: [uploading, uploaded] }));
  expect(before.read("c1").files).toEqual([uploading, uploaded]);

  const after = await openPage();
  const { files } = after.read("c1");
  expect(files).toMatchObject([
    { id: uploaded.id, bucketUrl: "https://f.test/1", fileName: "photo", extension: "txt" },
  ]);
  // The draft keeps the size, 2 for "bc", but not the bytes.
  expect(files[0]?.originalFile.size).toBe(2);
  // The same array, not merely an equal one: `read` must reuse its result while its sources are
  // unchanged.
  expect(after.read("c1").files).toBe(files);

  after.change("c1", () => ({ files: [] }));
  expect((await openPage()).read("c1").files).toEqual([]);
});
