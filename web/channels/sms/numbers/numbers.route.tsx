/*
 * Shows the phone numbers beside the details of the chosen one, and keeps the URL, the stored last
 * selection and the list in agreement. The loader and the component both choose through
 * `chooseNumberId`: the loader redirects before the first render, and an effect corrects the URL
 * when the list changes later. Pending purchases are handed to the background watcher, whose
 * refresh turns them into numbers.
 */
import { useEffect } from "react";
import { type LoaderFunctionArgs, redirect, type ShouldRevalidateFunction, useNavigate, useParams } from "react-router";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Icon } from "@/design-system/icon/Icon";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { Add } from "@/icons/lib/Add";
import { Info } from "@/icons/lib/Info";
import { useErrorRecovery } from "@/routing/errors/use-error-recovery";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { smsPhoneNumbersQuery, useSmsPhoneNumbers } from "@/services/sms/phone-numbers/phone-numbers.list";
import { smsPendingRequestsQuery } from "@/services/sms/resources/resources.get";
import { SmsApiError } from "@/services/sms/sms-api.error";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { useSmsAnalytics } from "../../analytics/use-omnichannel-analytics";
import { ChannelNeedsSetupAlert } from "../../kit/ChannelNeedsSetupAlert";
import { ChannelPage } from "../../kit/ChannelPage";
import { ChannelEmptyState } from "../../kit/ChannelPromo";
import { ChannelErrorBoundary } from "../../kit/ChannelSyncError";
import { canManageSms } from "../can-manage-sms";
import { PhoneNumberDetailsLayout } from "../details/PhoneNumberDetailsLayout";
import { watchSmsPurchaseInBackground } from "../new-number/sms-purchase-status";
import { PortNumberLine, SmsPromo } from "../SmsPromo";
import { SmsNumbersTable } from "./SmsNumbersTable";

/** The number to show: the wanted one, else the one that was shown last, else the first. */
const chooseNumberId = (ids: string[], wantedId: string | undefined): string | undefined =>
  [wantedId, useSettingsStore.getState().getLastSelectedPhoneNumberId()].find(
    (id): id is string => id != null && ids.includes(id),
  ) ?? ids[0];

/**
 * Without permission nothing is fetched and there is no redirect.
 */
export async function loader({ params }: LoaderFunctionArgs): Promise<Response | null> {
  if (!(await canManageSms())) return null;
  // Both requests run side by side. Only the ids matter for the redirect; the pending requests are
  // loaded ahead for the query in the component.
  const [ids] = await Promise.all([smsPhoneNumbersQuery.ensure(), smsPendingRequestsQuery.prefetch()]);
  const id = chooseNumberId(ids, params.phoneNumberId);
  // With ids "a" and "b", an unknown "x" in the URL and "b" shown last, this redirects to "b". The
  // loader then finds that the URL matches and returns null, so it can't loop. An empty list gives
  // no id and no redirect.
  return id === undefined || id === params.phoneNumberId ? null : redirect(smsPaths.number(id));
}

/** Choosing another row doesn't wait for the service. */
export const shouldRevalidate: ShouldRevalidateFunction = ({ currentParams, nextParams, defaultShouldRevalidate }) =>
  currentParams.phoneNumberId === nextParams.phoneNumberId && defaultShouldRevalidate;

export default function SmsNumbersRoute() {
  const { phoneNumberId } = useParams();
  const navigate = useNavigate();
  const isLeaving = useIsLeaving();
  const analytics = useSmsAnalytics();
  const { query, phoneNumbers } = useSmsPhoneNumbers();
  const { data: requests } = smsPendingRequestsQuery.useQuery();
  // Chosen again on render, because the list can change without a navigation, for instance when
  // the shown number is disconnected or a purchase completes.
  const chosenId = chooseNumberId(query.data ?? [], phoneNumberId);

  // Stores the choice only once the URL agrees with it, so an unknown id is never remembered.
  // Otherwise it moves to the chosen number, replacing the entry so that Back doesn't lead to the
  // unknown id. `isLeaving` is asked first, so that this doesn't override a navigation that is
  // under way.
  useEffect(() => {
    // Undefined while the list is empty or hasn't arrived.
    if (chosenId === undefined) return;
    if (chosenId === phoneNumberId) useSettingsStore.getState().setLastSelectedPhoneNumberId(chosenId);
    else if (!isLeaving()) void navigate(smsPaths.number(chosenId), { replace: true });
  }, [chosenId, phoneNumberId, navigate, isLeaving]);

  // A purchase may have begun before a reload, or in another window.
  useEffect(() => {
    // Runs for the whole list whenever it changes. That is cheap, as the watcher returns at once
    // for an id that it already follows, and it also restarts a watch that had given up.
    for (const { id } of requests ?? []) void watchSmsPurchaseInBackground(id);
  }, [requests]);

  // Opens the details panel even if the user had collapsed it. It adds a history entry, unlike the
  // correction above, so Back returns to the number shown before.
  function select(id: string) {
    useSettingsStore.getState().setIsDetailsPanelCollapsed(false);
    void navigate(smsPaths.number(id));
  }

  const newNumberButton = (
    <RouteButton
      kind="primary"
      size="sm"
      icon={Add}
      to={smsPaths.newNumber}
      onClick={() => analytics.trackAddNewNumberButtonClicked("settings", "top_bar")}
    >
      New number
    </RouteButton>
  );
  // The promo needs both lists to be empty: someone whose first purchase is still pending sees the
  // table with that row. Requests that haven't loaded count as none.
  return (
    <PhoneNumberDetailsLayout phoneNumber={phoneNumbers.find((number) => number.phone_number_id === chosenId)}>
      <ChannelPage channel="sms" actions={newNumberButton}>
        <ChannelNeedsSetupAlert channel="sms" />
        {phoneNumbers.length === 0 && !requests?.length ? (
          <SmsPromo />
        ) : (
          <>
            <SmsNumbersTable
              phoneNumbers={phoneNumbers}
              requests={requests ?? []}
              selectedId={chosenId}
              onSelect={select}
            />
            <PortNumberLine location="settings" placement="numbers_list" />
          </>
        )}
      </ChannelPage>
    </PhoneNumberDetailsLayout>
  );
}

/**
 * A component instead of inline markup in `renderError`, so that it can call the recovery hook
 * with the error.
 */
function PhoneNumbersError({ error }: { error: unknown }) {
  useErrorRecovery(error);
  return (
    <ChannelEmptyState
      icon={<Icon source={Info} />}
      title="Couldn't load your phone numbers"
      description="There was a problem syncing your SMS phone numbers. Try again later."
    />
  );
}

export function ErrorBoundary() {
  return (
    <ChannelErrorBoundary
      channel="sms"
      errorClasses={[SmsApiError]}
      renderError={(error) => <PhoneNumbersError error={error} />}
    />
  );
}
