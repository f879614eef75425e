import { Outlet } from "react-router";
import { AgentPageFrame } from "./AgentPageFrame";

export function AgentPage() {
  return (
    <AgentPageFrame header={null}>
      <Outlet />
    </AgentPageFrame>
  );
}
