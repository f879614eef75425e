import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { readCustomer, setCustomerData, setManyCustomerData } from "@/services/agent-chat/customers/customers";
import { ME, sampleAgent, sampleSummary, sampleUser } from "@/testing/sample-chats";
import { countRealTimeSegmentCustomers } from "../../navigation/RealTimeSegmentCountsSync";
import { deriveCustomers } from "./derive-customers";
import { getTrafficActivity } from "./get-traffic-activity";

vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const nextFrame = () => vi.advanceTimersByTime(101);

test("changes are applied once a frame, and only to the customers that they concern", () => {
  const chats = [{ chat_id: "chat", thread_id: "thread", last_thread_started_at: "" }];
  setManyCustomerData([
    { id: "a", online: true },
    { id: "b", online: true, chats },
  ]);
  const derive = vi.fn((id: string) => getTrafficActivity(readCustomer(id) ?? { id }));
  const activities = deriveCustomers(derive);
  const onChange = vi.fn();
  const stop = activities.subscribe(onChange);
  nextFrame();
  derive.mockClear();

  queryClient().setQueryData(["tickets"], { id: "a" });
  for (let count = 0; count < 10; count++) setCustomerData({ id: "a", name: `Name ${count}` });
  nextFrame();
  expect(derive.mock.calls).toEqual([["a"]]);
  expect(onChange).not.toHaveBeenCalled();

  chatSummaryQuery.set("chat", sampleSummary("chat", { users: [sampleUser({ id: "b" }), sampleAgent(ME)] }));
  setManyCustomerData([{ id: "c", online: true, state: "invited" }]);
  nextFrame();
  expect(onChange).toHaveBeenCalledOnce();
  expect(Object.fromEntries(activities.getSnapshot())).toEqual({ a: "browsing", b: "chatting", c: "invited" });

  setCustomerData({ id: "a", online: false });
  stop();
  nextFrame();
  expect(onChange).toHaveBeenCalledOnce();
});

test("a customer without a record counts only among all", () => {
  expect(countRealTimeSegmentCustomers([undefined, "queued", "left-website"])).toMatchObject({
    all: 3,
    queued: 1,
    browsing: 0,
  });
});
