/*
 * Shows one booster app with its icon, name and text. The button hands the whole app to `openApp`,
 * which chooses where it opens.
 */
import { WidgetActionButton } from "../../elements/buttons";
import { useWidgetStore } from "../../store/store-context";
import type { BoosterApp } from "../../store/views.types";
import { openApp } from "../boosters";
import { Card, CardHeading, MutedText, OneLine } from "../view-parts";

export function AppCard({ appData }: { appData: BoosterApp }) {
  // `openApp` is a plain function and cannot read the context, so it gets the store from here.
  const store = useWidgetStore();
  return (
    <Card style={{ gap: 8 }}>
      <CardHeading>
        {appData.icon && <img src={appData.icon} alt="" />}
        <OneLine>{appData.name}</OneLine>
      </CardHeading>
      <MutedText style={{ marginBottom: 4 }}>{appData.text}</MutedText>
      <WidgetActionButton variant="default" onClick={() => openApp(store, appData)}>
        <OneLine>{appData.action.label}</OneLine>
      </WidgetActionButton>
    </Card>
  );
}
