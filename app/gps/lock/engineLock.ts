import type { Id } from '#/foundation/records';
import { storage } from '#/foundation/storage';

/** The device tells 1, as a number or a text; whatever else it tells, the engine can be started. */
export const isLocked = (engineLocked: unknown) => String(engineLocked) === '1';

/** 1: locked */
export type EngineLock = 0 | 1;
export const lockOf = (engineLocked: unknown): EngineLock => (isLocked(engineLocked) ? 1 : 0);

interface PendingEngineCommand {
  imeiID: Id;
  requestedEngineLocked: EngineLock;
  processingStatus: boolean;
}

const key = 'listOfengineStatusOfTrucks';
const change = (how: (commands: PendingEngineCommand[]) => PendingEngineCommand[]) =>
  storage.update<PendingEngineCommand[]>(key, (stored) => how(Array.isArray(stored) ? stored : []));
const isOf = (imeiID: Id) => (command: PendingEngineCommand) =>
  String(command.imeiID) === String(imeiID);

/** A device takes its time to follow, and the owner may look again in between. */
export const pendingCommands = {
  /** The newest command takes the place of the one before; nothing: there is none any more. */
  keep: (imeiID: Id, requestedEngineLocked?: EngineLock) =>
    change((commands) => [
      ...commands.filter((command) => !isOf(imeiID)(command)),
      ...(requestedEngineLocked === undefined
        ? []
        : [{ imeiID, requestedEngineLocked, processingStatus: true }]),
    ]),
  /** What a truck in this state has still to do. A command that it has followed is over. */
  left: async (imeiID: Id, engineLocked: EngineLock) => {
    const commands = await change((all) =>
      all.filter(
        (command) =>
          !isOf(imeiID)(command) || Number(command.requestedEngineLocked) !== engineLocked,
      ),
    );
    return commands.find(isOf(imeiID))?.requestedEngineLocked;
  },
};
