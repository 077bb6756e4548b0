import type { Call, Routes } from '../routes.ts';

const keep = ({ world, params, body }: Call) => {
  world.reports.push({ path: params.path, record: body });
  if (world.reports.length > 5000) world.reports.shift();
  return { qv_status: 1000 };
};
const settlementPath = { path: 'settlement/logs' };

export const routes: Routes = {
  'POST qv_analytics/:path{insert\\w+|campaign/insertUserEngagementAnalytics|allRequestStatusChangeLog}':
    keep,
  'POST qv_settlement/settlement/logs': (call) => keep({ ...call, params: settlementPath }),
  'POST appApi/ownerFbEventCall': (call) => keep({ ...call, params: { path: 'ownerFbEventCall' } }),
};
