/*
 * Describes the ticket or chat that starts a skill as a variable source: a sample record drawn
 * from the workspace, and a schema with titles and types for some of its fields. The subject picks
 * one of the two descriptions, and the question about an HTTP request offers the result among its
 * sources. Both keep their shape when nothing suitable is found, with empty strings and lists in
 * place of values.
 */
import type { VariableSourceRecord } from "@/services/skill-builder/variable-source";
import type { Workspace } from "../../core/workspace";
import { findCustomer } from "../chats/stored-chat";
import type { SkillSubject } from "../workflows/condition";

function describeTicket({ helpDesk: { tickets, records } }: Workspace): VariableSourceRecord {
  // The last tagged ticket in the map's own order, whatever the dates say. If no ticket has a tag,
  // the sample stays empty even though tickets exist.
  const ticket = [...tickets.values()].findLast(({ tagIDs }) => tagIDs.length > 0);
  return {
    taskReferenceName: "ticket",
    displayName: "Ticket",
    sample: {
      id: ticket?.ID ?? "",
      number: ticket?.shortID ?? "",
      subject: ticket?.subject ?? "",
      status: ticket?.status ?? "",
      requester: { name: ticket?.requester.name ?? "", email: ticket?.requester.email ?? "" },
      tags: records.tags.filter(({ ID }) => ticket?.tagIDs.includes(ID)).map(({ name }) => name),
      created_at: ticket?.createdAt ?? "",
    },
    schema: {
      properties: {
        id: { title: "Ticket ID" },
        number: { title: "Ticket number" },
        tags: { items: { type: "string" } },
        created_at: { format: "date-time" },
      },
    },
  };
}

function describeChat({ chats }: Workspace): VariableSourceRecord {
  // Chats whose customer has no email are passed over, so that the sample can show one.
  const chat = [...chats.values()].find((candidate) => findCustomer(candidate)?.email);
  const customer = chat && findCustomer(chat);
  return {
    taskReferenceName: "chat",
    displayName: "Chat",
    sample: {
      id: chat?.id ?? "",
      question: "",
      customer: { name: customer?.name ?? "", email: customer?.email ?? "" },
      tags: chat?.thread.tags ?? [],
    },
    schema: { properties: { id: { title: "Chat ID" }, tags: { items: { type: "string" } } } },
  };
}

/** Returns what starts a skill, as far as its steps can use it. */
export const describeTrigger = (workspace: Workspace, subject: SkillSubject): VariableSourceRecord =>
  subject === "chat" ? describeChat(workspace) : describeTicket(workspace);
