/*
 * Reads and changes the look of the widget, which is kept in two places: the workspace's
 * `widgetLook` and, for variant and colour, the general team's properties. Reading lays the saved
 * theme over `widgetLook`, and changing writes both so that they agree.
 */
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import type { Workspace } from "../../core/workspace";
import { mergeProperties } from "../chats/properties";
import { Team } from "../team/sample";
import type { WidgetLook } from "./widget-session.types";

const NAMESPACE = config.clientIds["chat-widget"];

export const hexColor = z.string().regex(/^#[\da-f]{6}$/i);

const savedTheme = z.object({
  theme: z.object({ variant: z.enum(["light", "dark"]), primary_color: hexColor }),
});

/** The application saves the variant and the colour in the general team's properties, where they count. */
export function getWidgetLook({ widgetLook, teamProperties }: Workspace): WidgetLook {
  // A theme that is missing or malformed, such as a colour without six hex digits, fails as a
  // whole, and `widgetLook` applies unchanged.
  const { data } = savedTheme.safeParse(teamProperties.get(Team.General)?.[NAMESPACE]);
  return data ? { ...widgetLook, variant: data.theme.variant, color: data.theme.primary_color } : widgetLook;
}

export function changeWidgetLook(workspace: Workspace, changes: Partial<WidgetLook>): void {
  const look = { ...getWidgetLook(workspace), ...changes };
  workspace.widgetLook = look;
  const theme = { variant: look.variant, primary_color: look.color };
  const properties = mergeProperties(workspace.teamProperties.get(Team.General) ?? {}, { [NAMESPACE]: { theme } });
  workspace.teamProperties.set(Team.General, properties);
}
