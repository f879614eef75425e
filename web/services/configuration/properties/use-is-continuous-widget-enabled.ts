import { fetchLicensePropertiesIfPossible, licensePropertiesQuery } from "./properties.list-license";
import { CorePropertyName } from "./property-names";

export const isContinuousWidgetEnabledIn = (properties: ReturnType<typeof licensePropertiesQuery.read>) =>
  properties?.core?.[CorePropertyName.CONTINUOUS_CHAT_WIDGET_ENABLED] === "1";

/** False when the setting can't be read. */
export const fetchIsContinuousWidgetEnabled = async (): Promise<boolean> =>
  isContinuousWidgetEnabledIn(await fetchLicensePropertiesIfPossible());

/** Whether visitors can write while no agent is online, which a campaign needs to be shown "All the time". */
export function useIsContinuousWidgetEnabled() {
  const { data, isError } = licensePropertiesQuery.useQuery({}, { retryOnMount: false });
  return {
    isContinuousWidgetDataReady: data !== undefined,
    isContinuousWidgetEnabled: isContinuousWidgetEnabledIn(data),
    isContinuousWidgetError: isError,
  };
}
