/*
 * Maps each tab id to its menu icon. The Record type demands an entry for every AiAgentTabId, so a
 * tab added there fails the type check until it gets an icon here. The keys are ids, not the
 * property names of AiAgentTab.
 */
import type { AiAgentTabId } from "@/foundation/paths/ai-agent-tabs";
import type { IconComponent } from "@/icons/icon-component";
import { Book } from "@/icons/lib/Book";
import { Chart } from "@/icons/lib/Chart";
import { Person } from "@/icons/lib/Person";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { Rocket } from "@/icons/lib/Rocket";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";

export const TAB_ICONS: Record<AiAgentTabId, IconComponent> = {
  explore: TipsAndUpdates,
  "launch-guide": Rocket,
  overview: Chart,
  "agent-profile": Person,
  sales: ShoppingCart,
  skills: Sparkles,
  knowledge: Book,
  playground: PlayCircle,
};
