import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { CorePropertyName } from "@/services/configuration/properties/property-names";

/** Whether visitors can write while no agent is online, which a campaign needs to be shown "All the time". */
export function useIsContinuousWidgetEnabled() {
  const { data, isError } = licensePropertiesQuery.useQuery({}, { retryOnMount: false });
  return {
    isContinuousWidgetDataReady: data !== undefined,
    isContinuousWidgetEnabled: data?.core?.[CorePropertyName.CONTINUOUS_CHAT_WIDGET_ENABLED] === "1",
    isContinuousWidgetError: isError,
  };
}
