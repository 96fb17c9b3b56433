import { useAnnouncement } from './announce'

/** Lets screen readers read each new message aloud. Shows nothing. */
export function SpokenStatus({ message }: { message: string | null }) {
  useAnnouncement(message)
  return null
}
