/*
 * Runs `sendFileMessages` against a fake connection and checks two things: what is sent for each
 * file, and which files are then removed from the composer. The two mocks are shared by the tests
 * and reset before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { partOf } from "@/testing/part-of";
import { describeFile, type UploadedFile } from "../../attachments/uploaded-file";
import { sendFileMessages } from "./send-files";

const send = vi.fn();
// Vitest hoists this call above `send`. That works because `send` is read only when
// `agentChatRtm()` is called.
vi.mock(import("@/services/realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));

const removeFile = vi.fn();
beforeEach(() => {
  // The reset also drops the implementation that an earlier test has set, such as a rejection.
  send.mockReset().mockResolvedValue({});
  removeFile.mockReset();
});

/**
 * Without `bucketUrl` this is a file that has no stored copy, which the sender skips.
 */
function upload(id: string, bucketUrl?: string): UploadedFile {
  return { ...describeFile(new File(["a"], `${id}.txt`), "paste"), id, bucketUrl };
}

test("sends uploaded files with the visibility of the message, and leaves one that wasn't stored", async () => {
  const files = [upload("stored", "https://files.test/stored"), upload("failed")];
  await sendFileMessages({ chatId: "c1", visibility: "agents", files, removeFile });
  expect(send.mock.calls).toEqual([
    [
      "send_event",
      { chat_id: "c1", event: { type: "file", url: "https://files.test/stored", visibility: "agents" } },
      expect.anything(),
    ],
  ]);
  expect(removeFile.mock.calls).toEqual([["stored"]]);
});

test("when one of several fails, exactly those that went out leave the composer", async () => {
  // Only "b" has a URL ending in 2, so a failure sits between two successes.
  send.mockImplementation(async (_, { event }) => {
    if (event.url.endsWith("2")) throw new Error("Refused");
  });
  const files = [
    upload("a", "https://files.test/1"),
    upload("b", "https://files.test/2"),
    upload("c", "https://files.test/3"),
  ];
  await expect(sendFileMessages({ chatId: "c1", visibility: "all", files, removeFile })).rejects.toThrow("Refused");
  expect(removeFile.mock.calls).toEqual([["a"], ["c"]]);
});

test("each file has a request id of its own, and keeps it for a retry", async () => {
  const files = [upload("a", "https://files.test/1"), upload("b", "https://files.test/2")];
  const sendAll = () => sendFileMessages({ chatId: "c1", visibility: "all", files, removeFile });
  send.mockRejectedValue(new Error("No response"));
  await expect(sendAll()).rejects.toThrow();
  await expect(sendAll()).rejects.toThrow();
  // Two rounds of two files give four calls: `a-all` and `b-all`, then the same two again.
  const [a, b, ...retries] = send.mock.calls.map(([, , options]) => options.requestId);
  expect(a).not.toBe(b);
  expect(retries).toEqual([a, b]);
});
