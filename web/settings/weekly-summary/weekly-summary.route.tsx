/*
 * Shows the outcome of a weekly summary link and lets the reader reverse it or try again. The
 * loader reads the outcome from the URL, and that value only seeds the component's state; later
 * changes stay in the component and don't touch the URL. The state picks the texts from `SCREENS`,
 * while `lastAttempt` remembers the direction of the last change, so that a retry after an error
 * repeats it.
 */
import { useState } from "react";
import { type LoaderFunctionArgs, useHref, useLoaderData } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import { Warning } from "@/icons/lib/Warning";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import styles from "./WeeklySummary.module.css";

export const handle: RouteHandle = {
  pageTitle: { title: "Weekly summary", description: "Your subscription to the weekly summary emails." },
};

/**
 * `action` names what the button does next, not what has happened: the `unsubscribed` screen
 * offers "Resubscribe". The keys double as the allowed values of `State`.
 */
const SCREENS = {
  unsubscribed: {
    heading: "You’ve unsubscribed from the weekly summary\u00a0emails",
    description: "You can review your other notifications in settings.",
    action: "Resubscribe",
  },
  subscribed: {
    heading: "You’ve resubscribed to the weekly summary\u00a0emails",
    description: "You’ll get the next one as usual.",
    action: "Unsubscribe",
  },
  error: {
    heading: "Something went wrong",
    description: "We couldn’t complete this action. Try again in a moment.",
    action: "Try again",
  },
};
type State = keyof typeof SCREENS;

export function loader({ request }: LoaderFunctionArgs) {
  const value = new URL(request.url).searchParams.get("state");
  // A missing or unknown value counts as `unsubscribed`, so `SCREENS[state]` finds a screen
  // whatever the URL holds.
  const state: State = value === "subscribed" || value === "error" ? value : "unsubscribed";
  return { state };
}

async function setSubscription(isSubscribed: boolean): Promise<void> {
  // The agent is looked up and updated by the account's e-mail address in lower case.
  const id = (await accountQuery.ensure(ME)).email.toLowerCase();
  // The update sends the whole list, so the other subscriptions are fetched first and sent along;
  // without them they would be lost. Taking `weekly_summary` out before adding it back prevents a
  // duplicate: `["x", "weekly_summary"]` becomes `["x"]` when unsubscribing and `["x",
  // "weekly_summary"]` when resubscribing.
  const others = (await agentQuery.fetch(id)).email_subscriptions?.filter((name) => name !== "weekly_summary") ?? [];
  await unwrap(
    agentsClient().update({ id, email_subscriptions: isSubscribed ? [...others, "weekly_summary"] : others }),
  );
}

/** Where the link in the weekly summary e-mail ends, with its outcome in the URL. */
export default function WeeklySummaryUnsubscribePage() {
  const [state, setState] = useState(useLoaderData<typeof loader>().state);
  // What failed before the page opened was the e-mail's link, which unsubscribes.
  const [lastAttempt, setLastAttempt] = useState({ subscribes: false, isPending: false });
  const settingsUrl = useHref(getTeamManagementPaths().teammateEdit(ME));
  const { heading, description, action } = SCREENS[state];
  const hasFailed = state === "error";

  async function changeSubscription() {
    // After an error the screen no longer tells which way the change went, so the last attempt
    // does. If resubscribing failed, `subscribes` is true and "Try again" resubscribes; if the
    // page opened with `error`, it is false and the button unsubscribes.
    const subscribes = hasFailed ? lastAttempt.subscribes : state === "unsubscribed";
    setLastAttempt({ subscribes, isPending: true });
    try {
      await setSubscription(subscribes);
      setState(subscribes ? "subscribed" : "unsubscribed");
    } catch (error) {
      logError("Failed to change the weekly summary subscription:", error);
      setState("error");
    }
    // Runs after success and failure alike, since the catch block doesn't rethrow, so the button
    // doesn't stay in its loading state.
    setLastAttempt({ subscribes, isPending: false });
  }

  // Settings come first and stand out, but after an error the retry takes both the first place and
  // the primary look. The keys let React move the buttons when the order flips instead of
  // rebuilding them.
  const buttons = [
    <Button key="settings" kind={hasFailed ? "text" : "primary"} size="sm" href={settingsUrl}>
      Manage notification settings
    </Button>,
    <Button
      key="change"
      kind={hasFailed ? "primary" : "text"}
      size="sm"
      loading={lastAttempt.isPending}
      onClick={changeSubscription}
    >
      {action}
    </Button>,
  ];
  return (
    <main className={styles.page}>
      <Icon source={RuxoLogoFull} size="xxxlarge" aria-label="Ruxo" />
      <div aria-live="polite" className={styles.card}>
        <div className={classNames(styles.badge, hasFailed && styles["badge--warning"])}>
          <Icon source={hasFailed ? Warning : CheckCircle} size="xlarge" />
        </div>
        <Heading as="h1" size="md">
          {heading}
        </Heading>
        <Text size="lg">{description}</Text>
        <div className={styles.actions}>{hasFailed ? buttons.toReversed() : buttons}</div>
      </div>
    </main>
  );
}
