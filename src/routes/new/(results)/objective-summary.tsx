export { ObjectiveSummaryScreen as default } from '@/conversations/ObjectiveSummaryScreen'
