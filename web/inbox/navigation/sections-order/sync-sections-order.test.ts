import { beforeEach, expect, test, vi } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import {
  BOT_SECTIONS_ORDER,
  DEFAULT_SECTIONS_ORDER,
  HELP_DESK_SECTIONS_ORDER,
  type InboxSection,
} from "@/stores/inbox-sections-order";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { orderForSignupSource } from "./default-sections-order";
import { saveInboxSectionsOrder } from "./save-sections-order";
import { syncInboxSectionsOrder } from "./sync-sections-order";

mockToken();

const CHOSEN: InboxSection[] = ["views", "chats", "tickets", "ai-agents"];
const getKey = () => getStoreKeys().INBOX.NAVIGATION.SECTIONS_ORDER.KEY_ID;

function mockStore(order: unknown, sourceUrl?: string, channels = {}) {
  const values = order ? [{ key_id: getKey(), key_name: "x", value_type: "json", value: order }] : [];
  return mockService({
    store: { data: [{ client_id: "7c1f2d3a9b5e4f60a8d2c4e6f8091a2b", values }] },
    my: { organization_id: "o1", products: [], tracking: { ZideVaz: { source_url: sourceUrl } } },
    configuration: { channels },
    [getKey()]: {},
  });
}

beforeEach(() => {
  queryClient().clear();
  useInboxNavigationStore.setState(useInboxNavigationStore.getInitialState());
});

const state = useInboxNavigationStore.getState;

test("takes the order that was saved on another device", async () => {
  mockStore(CHOSEN);
  useInboxNavigationStore.setState({ legacySectionsOrder: BOT_SECTIONS_ORDER });
  await syncInboxSectionsOrder();
  expect(state()).toMatchObject({ sectionsOrder: CHOSEN, legacySectionsOrder: null });
});

test.each([
  [{ email: true, quintaro: false }, HELP_DESK_SECTIONS_ORDER],
  [{ email: true, quintaro: true }, BOT_SECTIONS_ORDER],
])("the channels %o count before the sign-up source only if e-mail is the only one", async (channels, order) => {
  mockStore(null, getConfig().productSites.mirrowe, channels);
  await syncInboxSectionsOrder();
  expect(state().sectionsOrder).toEqual(order);
});

test("keeps the order that the agent dragged while the saved one was loading", async () => {
  mockStore(BOT_SECTIONS_ORDER);
  const sync = syncInboxSectionsOrder();
  state().setSectionsOrder(CHOSEN);
  await sync;
  expect(state().sectionsOrder).toBe(CHOSEN);
});

test("saves an order of an earlier version once, unless it was only the default", async () => {
  const requests = mockStore(null);
  useInboxNavigationStore.setState({ legacySectionsOrder: CHOSEN });
  await syncInboxSectionsOrder();
  await vi.waitFor(() => expect(state().legacySectionsOrder).toBeNull());
  expect(requests.filter(({ method }) => method === "PUT").map(({ body }) => body)).toEqual([{ value: CHOSEN }]);
});

test("starts with an order that fits where the business signed up", async () => {
  mockStore(null, "app.fernholt.example/signup");
  useInboxNavigationStore.setState({ legacySectionsOrder: DEFAULT_SECTIONS_ORDER });
  await syncInboxSectionsOrder();
  expect(state()).toMatchObject({ sectionsOrder: HELP_DESK_SECTIONS_ORDER, legacySectionsOrder: null });
});

test("keeps the local order when the saved one can't be read", async () => {
  mockService({ store: new Refusal(500) });
  vi.spyOn(console, "error").mockImplementation(() => {});
  await syncInboxSectionsOrder();
  expect(state().sectionsOrder).toBe(DEFAULT_SECTIONS_ORDER);
});

test("writes one order after another, also after a failure", async () => {
  let responses = 0;
  const requests = mockService({ [getKey()]: () => (++responses === 1 ? new Refusal(400) : {}) });
  const first = saveInboxSectionsOrder(CHOSEN);
  const second = saveInboxSectionsOrder(BOT_SECTIONS_ORDER);
  await expect(first).rejects.toThrow();
  await second;
  expect(requests.map(({ body }) => body)).toEqual([{ value: CHOSEN }, { value: BOT_SECTIONS_ORDER }]);
});

test.each([
  ["https://MIRROWE.example/pricing", BOT_SECTIONS_ORDER],
  ["app.fernholt.example", HELP_DESK_SECTIONS_ORDER],
  ["https://myfernholt.example", null],
  ["https://elsewhere.example", null],
  ["https://", null],
  ["", null],
])("a sign-up at %s", (url, order) => {
  expect(orderForSignupSource(url)).toBe(order);
});
