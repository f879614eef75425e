/*
 * Creates demo copies of websites, lists them and follows their preparation. A new demo goes from
 * the creation response straight into the status cache under its slug, and the status hook then
 * polls that same entry until it is finished. The list is kept under a separate key and is
 * invalidated after a creation.
 */
import { useQuery } from "@tanstack/react-query";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { pathSegment } from "@/foundation/http/join-url";
import { setQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { createMutationHook } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { createServiceClient } from "../../auth/create-service-client";
import type { WebsiteDemoMock } from "./mocks.types";

/**
 * In milliseconds, as `refetchInterval` expects.
 */
const POLL_INTERVAL = 5000;

export class WebsiteDemoApiError extends ApiError {
  override name = "WebsiteDemoApiError";
}

const demoClient = singleton(() => {
  const client = createServiceClient({ baseURL: getConfig().api.websiteDemo, ErrorClass: WebsiteDemoApiError });
  return {
    listMocks: () => unwrap(client.get<WebsiteDemoMock[]>("mocks")),
    createMock: (json: { url: string }) => unwrap(client.post<WebsiteDemoMock>("mock", { json })),
    getMockStatus: (slug: string) => unwrap(client.get<WebsiteDemoMock>(`mocks/${pathSegment(slug)}/status`)),
  };
});

const all = ["website-demo-api", "mocks"];
/**
 * The slug is part of the status key, so each demo is cached and polled separately.
 */
const mocksKeys = { list: [...all, "list"], status: (slug: string) => [...all, "status", slug] };

export const useMocks = () =>
  useQuery({ queryKey: mocksKeys.list, ...FRESHNESS.fixed, queryFn: () => demoClient().listMocks() });

export const useCreateMock = createMutationHook({
  mutationFn: (body: { url: string }) => demoClient().createMock(body),
  onSuccess(mock) {
    // Uses the same key as `useMockStatus`, so a component that opens the new demo has data to
    // show before its first poll.
    setQuery(mocksKeys.status(mock.slug), mock);
    // Not awaited, so the creation counts as done without waiting for the list.
    void invalidateQuery(mocksKeys.list);
  },
});

/** Polls until the demo has succeeded or failed. */
export const useMockStatus = (slug: string) =>
  useQuery({
    ...FRESHNESS.fixed,
    queryKey: mocksKeys.status(slug),
    queryFn: () => demoClient().getMockStatus(slug),
    enabled: slug !== "",
    // Any other status keeps the polling going, and so does missing data, for example after a
    // failed first request. The interval is evaluated again as the query changes, so `false` ends
    // the polling once a final status has arrived.
    refetchInterval: ({ state: { data } }) =>
      data?.status === "succeeded" || data?.status === "failed" ? false : POLL_INTERVAL,
  });
