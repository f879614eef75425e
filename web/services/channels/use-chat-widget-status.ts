import { inactiveWebsitesQuery } from "../websites/inactive-websites.get";

/** Whether the chat widget runs on any of the business's websites. */
export function useChatWidgetStatus(): { isWidgetInstalled: boolean; isLoading: boolean } {
  const { data, isLoading } = inactiveWebsitesQuery.useQuery();
  return { isWidgetInstalled: data?.channel.active ?? false, isLoading };
}
