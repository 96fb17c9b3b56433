import * as Device from 'expo-device'

/** Describes this device to the server when a talk starts. Fields that the platform does not know are undefined. */
export function getDeviceInfo() {
  return {
    manufacturer: Device.manufacturer ?? undefined,
    modelName: Device.modelName ?? undefined,
    modelId: Device.modelId ?? undefined,
    brand: Device.brand ?? undefined,
    deviceType: Device.deviceType?.toString(),
    osName: Device.osName ?? undefined,
    osVersion: Device.osVersion ?? undefined,
    deviceYearClass: Device.deviceYearClass?.toString(),
  }
}

/**
 * Features of the app that the server may rely on. Here: in hands-free mode the server may detect when the learner
 * has finished speaking.
 */
export function getClientCapabilities() {
  return { serverTurnDetectionHandsFree: true as const }
}
export type ClientCapabilities = ReturnType<typeof getClientCapabilities>
