import { render, screen } from '@testing-library/react-native';
import { ShipperProfileHeader } from './Chips';

const known = 'পরিচিত নামঃ ';

test.each([
  [{ shipperName: 'Rahim', shipperCompanyName: 'none', rating: 'NA' }, ['Rahim']],
  [{ shipperName: 'NA', shipperCompanyName: 'RT', rating: '৪.৫' }, ['RT', '৪.৫']],
  [{ tripCategory: 'saas', shipperCompanyCommonName: '' }, [known, '-']],
  [{ tripCategory: 'corporate', shipperCompanyCommonName: 'RT' }, [known, 'RT']],
  [{ tripCategory: 'marketplace', shipperCompanyCommonName: 'RT', rating: null }, []],
])('the shipper header leaves out what is missing: %j', async (props, lines) => {
  await render(<ShipperProfileHeader {...props} />);
  const drawn = screen.queryAllByText(/./).map((line) => line.props.children);
  expect(drawn.filter((text) => typeof text === 'string')).toEqual(lines);
});
