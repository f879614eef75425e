/*
 * Exposes the trial of an HTTP step as one endpoint; the request's check and the answer both come
 * from `http-task`.
 */
import type { HttpTaskTrialResult } from "@/services/workflows/http-tasks.types";
import { wire } from "../../core/endpoint";
import { ruxoApi } from "../../services/ruxo";
import { httpTrial, tryHttpTask } from "./http-task";

export const endpoints = [
  ruxoApi.post("/workflow_platform/v1.0/http-tasks/test", {
    body: httpTrial,
    response: wire<HttpTaskTrialResult>(),
    handle: ({ workspace, body }) => tryHttpTask(workspace, body),
  }),
];
